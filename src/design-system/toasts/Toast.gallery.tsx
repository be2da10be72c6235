/*
 * Draws sample toasts, with each text handed to `say` in three languages. `Stacked` is the one
 * with state: its buttons add to the list from `useToasts`, which a `ToastStack` then draws. The
 * other components render fixed examples directly, without a stack around them.
 */
import type { ToastColor } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { PageBanner } from "./PageBanner.tsx";
import { Toast } from "./Toast.tsx";
import { ToastStack } from "./ToastStack.tsx";
import { useToasts } from "./useToasts.ts";

/**
 * `satisfies` rejects an entry that is no `ToastColor`, but does not notice when a colour is left
 * out.
 */
const COLORS = ["neutral", "brand", "success", "danger", "warning", "information"] satisfies ToastColor[];

/**
 * Without an `onAction` the card starts no countdown, so the samples stay in view. Each colour
 * occurs once and can therefore serve as key and id.
 */
export function Toasts() {
  const say = useSay();
  return COLORS.map((color) => (
    <Toast
      key={color}
      toastId={color}
      color={color}
      iconName="info"
      title={say("Appointment moved", "预约已改期", "Janji temu dipindahkan")}
    >
      {say(
        "Mei Ling now comes at 3:30 PM on Friday.",
        "美玲改为星期五下午 3:30 到店。",
        "Mei Ling kini datang pada 3:30 petang, Jumaat.",
      )}
    </Toast>
  ));
}

/**
 * 960 of 2,400 is 40 percent, so bar and label agree; the label is plain text and is not worked
 * out from `progress`. The second toast has no known share and gives no number.
 */
export function Progress() {
  const say = useSay();
  const title = say("Exporting 2,400 customers", "正在导出 2,400 位顾客", "Mengeksport 2,400 pelanggan");
  return (
    <Stack $size="S_100">
      <Toast
        toastId="known"
        color="information"
        hideClose
        title={title}
        progress={40}
        progressLabel="960 / 2,400"
      />
      <Toast toastId="endless" size="small" hideClose title={title} indeterminateProgress />
    </Stack>
  );
}

/**
 * With `hideClose` and no `moreActions`, the content leaves out the whole block of controls.
 */
export function Banners() {
  const say = useSay();
  return COLORS.map((color) => (
    <Toast key={color} toastId={color} variant="banner" color={color} iconName="info" hideClose>
      {say(
        "Your customers cannot book online yet.",
        "顾客暂时还不能在线预约。",
        "Pelanggan anda belum boleh membuat tempahan dalam talian.",
      )}
    </Toast>
  ));
}

export function PageBanners() {
  const say = useSay();
  return (
    <>
      <PageBanner
        iconName="info"
        title={say("Scheduled maintenance", "系统维护", "Penyelenggaraan berjadual")}
        description={say(
          "Payments pause on Sunday from 2 to 3 AM.",
          "星期日凌晨 2 点至 3 点暂停收款。",
          "Pembayaran dihentikan pada Ahad, 2 hingga 3 pagi.",
        )}
        onDismiss={() => {}}
      />
      <PageBanner
        size="large"
        color="brand"
        title={say("Sell vouchers online", "在线销售礼券", "Jual baucar dalam talian")}
        actions={<SolidButton $size="small">{say("Try it", "试试看", "Cuba")}</SolidButton>}
      />
    </>
  );
}

export function Stacked() {
  const say = useSay();
  // The stack below needs no `onToastRemoved`: each toast from `useToasts` carries its own
  // removal.
  const { toasts, addToast } = useToasts();
  // A random id gives every press a toast of its own, even with the same title. `hideClose` also
  // sets the progress to 30 and keeps the countdown from starting, so "Exporting" stays while the
  // others close.
  const add = (color: ToastColor, title: string, hideClose = false) =>
    addToast({ toastId: createRandomId(), color, title, hideClose, progress: hideClose ? 30 : undefined });
  return (
    <Stack $direction="horizontal" $size="S_100" style={{ flexWrap: "wrap" }}>
      <Button onPress={() => add("success", say("Receipt sent", "收据已发送", "Resit dihantar"))}>
        {say("Send", "发送", "Hantar")}
      </Button>
      <Button onPress={() => add("danger", say("Payment refused", "付款被拒", "Bayaran ditolak"))}>
        {say("Pay", "付款", "Bayar")}
      </Button>
      <Button onPress={() => add("information", say("Exporting", "正在导出", "Mengeksport"), true)}>
        {say("Export", "导出", "Eksport")}
      </Button>
      <ToastStack toasts={toasts} position="fixed-bottom-right" />
    </Stack>
  );
}
