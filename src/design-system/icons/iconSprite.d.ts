/**
 * Types the virtual module whose source `iconSpritePlugin` generates when it is loaded.
 */
declare module "virtual:icon-sprite" {
  export const ICON_SPRITE: string;
  export const ICON_NAMES: readonly string[];
}
