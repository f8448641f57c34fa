// All things that can stand beside a creature, or come to life.

export * from "./assizes";
export * from "./attic";
export * from "./camp";
export * from "./chamber";
export * from "./clockwork";
export * from "./coldland";
export * from "./court";
export * from "./deeps";
export * from "./desert";
export * from "./dwellings";
export * from "./feast";
export * from "./flowers";
export * from "./giants";
export * from "./graveyard";
export * from "./heavens";
export * from "./leisure";
export * from "./march";
export * from "./night";
export * from "./orchard";
export * from "./post";
export * from "./seaside";
export * from "./wayside";
export * from "./weeds";
export * from "./workshop";
export * from "./writing";
export * from "./yard";
