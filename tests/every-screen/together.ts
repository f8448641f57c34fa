/** Friends, parties and talk. */
import type { Screens, Shared } from "./shared";

export function together({ foe, strangers }: Shared): Screens {
  /** With friends, a party and requests, all with the longest names. */
  const company = () => {
    const others = Array.from("123456", (id) => {
      // Sets how long ago each was seen, in milliseconds. Ids 1 and 2 get 4e6 and 8e6, below the
      // limit of 1e7, and are online; 3 to 6 are offline.
      const ago = Number(id) * 4e6;
      const look = { sprite: "mage", filter: "none" };
      return {
        id,
        name: `Wandering_Anna_${id}`,
        level: 100 + Number(id),
        classId: "mage",
        look,
        online: ago < 1e7,
        active: true,
        last_seen: Date.now() - ago,
        lat: G.geo.pos![0],
        lon: G.geo.pos![1],
      };
    });
    // Ids 1 to 4 are the party, led by the hero as "1". The lists overlap on purpose of the
    // slices: 2 to 6 are friends, 2 and 3 also ask, 4 is asked, 5 invites and 6 is invited.
    const members = others.slice(0, 4);
    G.social.st = {
      me: "1",
      friends: others.slice(1),
      incoming: others.slice(1, 3),
      outgoing: others.slice(3, 4),
      invites: [{ party_id: "a", from: others[4] }],
      party: { leader: "1", max: 6, members, invited: [others[5]] },
    };
    G.ui.open("friends");
  };

  // Puts one peer into the same party by giving both sides the id "party-1". It opens nothing
  // itself; its callers do that afterwards.
  const neighbour = () => {
    const party = { id: "party-1", leader: "me", members: ["me", "p1"] };
    Object.assign(G.state, { party });
    G.net.id = "me";
    const look = { sprite: "mage", filter: "none", tower: null, _seen: Date.now() };
    // The fields after the spread win over those of foe, so type, level and tier are fixed here.
    const fight = {
      bid: "b",
      ent: { ...foe, type: "monster" as const, level: 112, tier: 2 },
      opts: null,
      foes: [],
    };
    G.net.peers.p1 = {
      id: "p1",
      name: "Wandering_Anna_1",
      level: 112,
      classId: "mage",
      ...look,
      pos: G.geo.pos!,
      party: "party-1",
      battle: fight as never,
    };
  };

  const heard = (): void => {
    // The same words are said once by a stranger and once by the hero, which shows both sides of
    // the talk.
    const line = (me: boolean) => ({ who: strangers[0].name, txt: "Is anybody near?", at: "Just now", me });
    G.state.chatLog = { local: [line(false), line(true)], party: [], kingdom: [] };
    Object.assign(G, { _leaderboardCache: strangers, _leaderboardAt: Date.now() });
    G.ui.open("chat");
  };

  return {
    company,
    "chat and rankings": heard,
    "deeds with a friend": () => {
      // Has to come first: it fills the social state and opens the window in which the tab is then
      // chosen and the orb clicked.
      company();
      G.ui.modalTab("f");
      G.$(".company .orb")!.click();
    },
    "own profile": () => G.social.openProfile("self"),
    "own note": async () => {
      // The profile is awaited, because the button in its quote is clicked right after and a
      // missing one would throw.
      await G.social.openProfile("self");
      G.$(".public-profile blockquote .btn")!.click();
    },
    "player on the map": () => {
      neighbour();
      G.netMap.open("p1");
    },
    "party in one browser": () => {
      neighbour();
      G.screens.friends("p");
    },
  };
}
