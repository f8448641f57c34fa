/** What the catalogue will still show. */

export {};

declare module "../registry" {
  interface Registry {
    renderCodexBrowser?(body: HTMLElement): void;
  }
}
