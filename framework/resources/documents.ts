const documents = new Map<string, unknown>();

/** Registers a loaded document under its path. */
export function installDocument(path: string, document: unknown): void {
  documents.set(path, document);
}

/**
 * Returns the document at a path, such as `bundles.episode_0?.jsons.levels`, or undefined while its bundle isn't
 * loaded.
 */
export function getDocument<T>(path: string | undefined): T | undefined {
  return path === undefined ? undefined : (documents.get(path) as T | undefined);
}
