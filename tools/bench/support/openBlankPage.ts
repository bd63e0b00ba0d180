import { type OpenPage, openPage } from './openPage';

/** Only a cross-origin isolated page gets a clock with a high resolution. */
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** Opens an empty page that can import every module of the repository. */
export async function openBlankPage(): Promise<OpenPage> {
  const { page, address, close } = await openPage(800, 600);
  await page.route('**/blank', (route) =>
    route.fulfill({ headers, contentType: 'text/html', body: '<!doctype html>' }),
  );
  await page.goto(`${address}blank`);
  return { page, close };
}
