/** Whether a page address carries the parameter `test`, which the game and its server both look for. */
export const asksForTest = (address: string) => /[?&]test(?!\w)/.test(address);
