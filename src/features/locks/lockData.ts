/** Decrypts Base64 of AES-128-ECB with PKCS7 padding. Undefined if the key or the data is wrong. */
export async function decryptLockData(base64: string, key: string) {
  try {
    const { ecb } = await import('@noble/ciphers/aes.js')
    const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0))
    const plain = ecb(new TextEncoder().encode(key)).decrypt(bytes)
    return new TextDecoder('utf-8', { fatal: true }).decode(plain)
  } catch {
    return undefined
  }
}
