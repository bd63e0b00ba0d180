/** Grows with every change in the order in which nodes are drawn, so that sorted lists know when they are stale. */
export const treeOrder = { version: 0 };
