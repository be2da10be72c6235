/*
 * Shows one checkbox row for each way of paying and, at the end of the online rows, an element
 * handed in by the caller. `METHODS` drives the rows, and `useShownPaymentRules` reads the same
 * form to say for which online methods that element belongs on the screen. This covers a method
 * that is switched off but has an error in its rules, so the way to the faulty field stays open.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormCheckbox } from "../../../design-system/forms/FormCheckbox.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";
import { type PaymentRules, useShownPaymentRules } from "./useShownPaymentRules.ts";

/**
 * `as const` keeps the field names as literals: once "p_cash" is ruled out, the rest can index
 * `shownRules` and `actions`, whose keys are the two online methods.
 */
const METHODS = [
  { field: "p_cash", iconName: "branch", i18nLabel: "PayAtStore", i18nDescription: "PayAtStoreDesc" },
  {
    field: "p_online_deposit",
    iconName: "deposit",
    i18nLabel: "OnlineDeposit",
    i18nDescription: "OnlineDepositDesc",
  },
  {
    field: "p_online_full",
    iconName: "card",
    i18nLabel: "OnlineFullUpfrontPymt",
    i18nDescription: "OnlineFullUpfrontPymtDesc",
  },
] as const;

export interface PaymentMethodFieldsProps extends SettingsPathProps {
  /** Lead to the rules of the online payments, at the end of their rows. */
  actions?: Partial<Record<keyof PaymentRules, ReactNode>>;
}

/** How customers of the website pay. */
export function PaymentMethodFields({ path, actions = {} }: PaymentMethodFieldsProps) {
  const { t } = useTranslation();
  const shownRules = useShownPaymentRules(path);
  return (
    <Stack>
      {METHODS.map(({ field, iconName, i18nLabel, i18nDescription }) => (
        <Stack key={field} $direction="horizontal" $spaceBetween>
          <FormCheckbox name={fieldAt(path, field)} description={t(i18nDescription)}>
            <Icon iconName={iconName} size="small" />
            <InlineText>{t(i18nLabel)}</InlineText>
          </FormCheckbox>
          {field !== "p_cash" && shownRules[field] && actions[field]}
        </Stack>
      ))}
    </Stack>
  );
}
