import type { ReactNode } from "react";
import { Toast } from "../../../design-system/toasts/Toast.tsx";

export interface PaymentNoticeProps {
  color: "danger" | "warning";
  title?: string;
  text: string;
  actions?: ReactNode;
}

/** Says, where the cashier is, what stands between her and a recorded sale. */
export const PaymentNotice = ({ color, title, text, actions }: PaymentNoticeProps) => (
  <div role="alert">
    <Toast
      toastId="payment-notice"
      variant="banner"
      hideClose
      color={color}
      iconName="error"
      title={title}
      moreActions={actions}
    >
      {text}
    </Toast>
  </div>
);
