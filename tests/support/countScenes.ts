import type { Page } from 'playwright-core';

/** Runs in the page. Returns the prototype of all scenes: the last one that a scene doesn't share with other nodes. */
function findScenePrototype(): object {
  const running = quarvel.scenes.runningScene()!;
  let kind: object = running;
  while (!Object.prototype.isPrototypeOf.call(Object.getPrototypeOf(kind), running.children[0]!)) {
    kind = Object.getPrototypeOf(kind);
  }
  return kind;
}

/** Returns how many scenes are in memory after a garbage collection, with the running one. Prototypes don't count. */
export async function countScenes(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { result: prototype } = await session.send('Runtime.evaluate', { expression: `(${findScenePrototype})()` });
  const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId: prototype.objectId! });
  const { result: amount } = await session.send('Runtime.callFunctionOn', {
    objectId: objects.objectId!,
    functionDeclaration: 'function () { return this.filter((scene) => Object.hasOwn(scene, "childList")).length; }',
    returnByValue: true,
  });
  await session.detach();
  return amount.value;
}
