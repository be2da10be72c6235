import type { TFunction } from "i18next";
import type { IconName } from "../icons/ICON_REGISTRY.ts";

/** An option of a select. */
export type SelectItem<Value extends string | number = string | number> = {
  value: Value;
  /** Without a label the value is shown. */
  label?: string | undefined;
  /** A text key, which goes before `label`. */
  i18nLabel?: string | undefined;
  description?: string | undefined;
  i18nDescription?: string | undefined;
  emoji?: string | undefined;
  /** Shown where there is no emoji. */
  iconName?: IconName | undefined;
  isDisabled?: boolean | undefined;
};

export const readLabel = (t: TFunction, { i18nLabel, label, value }: SelectItem): string =>
  i18nLabel ? t(i18nLabel) : (label ?? String(value));

export const readDescription = (t: TFunction, { i18nDescription, description }: SelectItem) =>
  i18nDescription ? t(i18nDescription) : description;
