/** Incremented with every change of the drawing order, so that sorted lists can be updated. */
export const treeOrder = { version: 0 };
