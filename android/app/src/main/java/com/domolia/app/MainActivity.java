package com.domolia.app;

import android.content.Intent;
import android.os.Bundle;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        // Android brings the app back with the link that once opened it. A new one comes to onNewIntent.
        Intent intent = getIntent();
        boolean isFromHistory = (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || isFromHistory) intent.setData(null);
        super.onCreate(savedInstanceState);
    }
}
