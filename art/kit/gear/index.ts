// All that the bag shows and nobody holds in a fist.

export * from "./aspects";
export * from "./blades";
export * from "./bows";
export * from "./finds";
export * from "./hafted";
export * from "./headgear";
export * from "./jewels";
export * from "./legwear";
