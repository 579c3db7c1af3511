import { toast } from '@/framework/messages'
import { showLayer } from './layer'
import { isPhone } from './platform'

const CANCELLED = 'OS-PLUG-BARC-0006'
const CAMERA_DENIED = 'OS-PLUG-BARC-0007'

/** Scans a QR code or barcode. Undefined if the user cancels or the scan fails, which is shown to the user. */
export async function scanCode(): Promise<string | undefined> {
  if (isPhone) return scanOnPhone()
  const { default: CodeScanner } = await import('./CodeScanner.vue')
  return showLayer<string>(CodeScanner)
}

async function scanOnPhone() {
  const { registerPlugin } = await import('@capacitor/core')
  // Registered by hand: the plugin's own module would bundle a second scanner for browsers.
  const scanner = registerPlugin<{ scanBarcode(options: object): Promise<{ ScanResult: string }> }>(
    'CapacitorBarcodeScanner',
  )
  const anyKind = 17
  const portrait = 1
  const backCamera = 1
  try {
    const { ScanResult } = await scanner.scanBarcode({
      hint: anyKind,
      scanOrientation: portrait,
      cameraDirection: backCamera,
      scanInstructions: '将二维码或条形码放入框内',
      scanButton: false,
      scanText: ' ',
    })
    return ScanResult
  } catch (error) {
    const { code } = error as { code?: string }
    if (code === CAMERA_DENIED) toast('请在手机设置中允许访问相机')
    else if (code !== CANCELLED) toast('扫码失败，请重试')
    return undefined
  }
}
