/** Shows an external page in a separate web view that has no access to the app, until the user closes it. */
export async function showWebPage(url: string) {
  const { DefaultWebViewOptions, InAppBrowser } = await import('@capacitor/inappbrowser')
  const options = {
    ...DefaultWebViewOptions,
    closeButtonText: '关闭',
    clearCache: false,
    clearSessionCache: false,
  }
  await new Promise<void>((resolve, reject) => {
    InAppBrowser.addListener('browserClosed', resolve)
    InAppBrowser.openInWebView({ url, options }).catch(reject)
  }).finally(() => InAppBrowser.removeAllListeners())
}
