import type { FormEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import styles from "./payment.module.css";

export interface CalculatorDialogProps {
  title: string;
  description?: string | undefined;
  /** Also runs on the Enter key. Without it there are no buttons. */
  doneAction?: { label: string; isDisabled?: boolean; onPress: () => void };
  /** On phones, the share of the screen's height. */
  drawerHeight?: number;
  children: ReactNode;
}

/** The frame of every dialog that takes an amount. */
export function CalculatorDialog({
  title,
  description,
  doneAction,
  drawerHeight,
  children,
}: CalculatorDialogProps) {
  const { t } = useTranslation();
  function submit(event: FormEvent) {
    event.preventDefault();
    if (!doneAction?.isDisabled) doneAction?.onPress();
  }
  return (
    <CheckoutDialog
      header={title}
      containerStyle={{ maxWidth: 520 }}
      drawerHeight={drawerHeight}
      doneAction={doneAction}
      cancelAction={doneAction && { label: t("Cancel") }}
    >
      <form className={styles.calculator} noValidate onSubmit={submit}>
        {description && <Text $colorTheme="subtle">{description}</Text>}
        {children}
        {/* A form of several fields takes the Enter key only if it has such a button. */}
        <button type="submit" hidden />
      </form>
    </CheckoutDialog>
  );
}
