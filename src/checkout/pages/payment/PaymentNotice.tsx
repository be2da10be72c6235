import type { ReactNode } from "react";
import { Toast } from "../../../design-system/toasts/Toast.tsx";

export interface PaymentNoticeProps {
  color: "danger" | "warning" | "information";
  title?: string;
  text: ReactNode;
  actions?: ReactNode;
}

/** Says, where the cashier is, what stands between her and a recorded sale, or what she should know of it. */
export const PaymentNotice = ({ color, title, text, actions }: PaymentNoticeProps) => (
  <div role="alert">
    <Toast
      toastId="payment-notice"
      variant="banner"
      hideClose
      color={color}
      iconName={color === "information" ? "info" : "error"}
      title={title}
      moreActions={actions}
    >
      {text}
    </Toast>
  </div>
);
