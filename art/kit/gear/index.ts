// All that the bag shows and nobody holds in a fist.

export * from "./aspects";
export * from "./blades";
export * from "./bows";
export * from "./catches";
export * from "./crossbows";
export * from "./finds";
export * from "./foci";
export * from "./garments";
export * from "./hafted";
export * from "./headgear";
export * from "./hoods";
export * from "./jewels";
export * from "./legwear";
export * from "./shields";
export * from "./simples";
export * from "./spoils";
export * from "./staves";
export * from "./treasures";
export * from "./vessels";
