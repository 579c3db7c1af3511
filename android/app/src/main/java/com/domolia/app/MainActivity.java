package com.domolia.app;

import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {}
