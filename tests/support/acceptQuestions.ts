import type { Page } from 'playwright-core';

/**
 * Says yes to everything that a local stand-in for a platform asks the developer. Returns the list to which the
 * questions are added. Nothing is displayed: a dialog of the browser that opens during a reload can block the page for
 * good.
 */
export async function acceptQuestions(page: Page): Promise<string[]> {
  const questions: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'info') questions.push(message.text());
  });
  const accept = () => {
    globalThis.confirm = (question) => {
      console.info(question);
      return true;
    };
  };
  await page.addInitScript(accept);
  await page.evaluate(accept);
  return questions;
}
