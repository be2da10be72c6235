import type { ReactNode } from "react";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { Text } from "../../design-system/typography/Text.tsx";

export interface FormAlertProps {
  color?: "danger" | "success";
  /** The text begins with a mark of its own. */
  isMarked?: boolean;
  children: ReactNode;
}

/** How a step ended, in its place on the page. */
export function FormAlert({ color = "danger", isMarked, children }: FormAlertProps) {
  return (
    <div role="alert" ref={scrollIntoView}>
      <Toast toastId="" variant="banner" hideClose color={color} {...(!isMarked && { iconName: "error" })}>
        <Text>{children}</Text>
      </Toast>
    </div>
  );
}

/** It often appears below the button, where a phone's screen ends. */
const scrollIntoView = (alert: HTMLElement | null) => alert?.scrollIntoView({ block: "nearest" });
