/** Closes whatever is open, down to the map. It runs inside the page. */
export function closeEverything() {
  G.$(".velmo-full-overlay")?.remove();
  G.ui._battleResultRestore = null;
  G.battle.active = false;
  G.ui.showBattle(false);
  G.cancelPlacing();
  if (G.dgx.run) G.dgx.close();
  if (G.crawl.run) G.crawl.close();
  G.tower.closeFloorScreen();
  G.ui.closePopup();
  G.ui.closeModal();
}
