import type { Page } from 'playwright-core';

/** Ends a page without a chance to save. */
export async function crash(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  // A crashed page never resolves the command.
  session.send('Page.crash').catch(() => {});
  await page.waitForEvent('crash');
}
