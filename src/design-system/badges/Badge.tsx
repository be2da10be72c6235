import { BADGE_PRESETS, type BadgePreset } from "./BADGE_PRESETS.ts";
import { BadgeBase, type BadgeBaseProps } from "./BadgeBase.tsx";

export type BadgeProps = BadgeBaseProps & {
  /** Gives every input that is not given itself. */
  preset?: BadgePreset | undefined;
};

export function Badge({ preset, ...inputs }: BadgeProps) {
  return <BadgeBase {...(preset && BADGE_PRESETS[preset])} {...inputs} />;
}
