/*
 * Shows the action item in all its variants: the three row looks one after another, then two
 * cards. Each row look gets the same three items, which makes visible what a look draws and what
 * it passes over.
 */
import { useSay } from "../../gallery/useSay.ts";
import { ColumnLayout } from "../layouts/ColumnLayout.tsx";
import { ActionItem } from "./ActionItem.tsx";

/**
 * The emoji and the description appear in the notion look alone. The type "new" becomes a badge
 * with the translated text in the default and notion looks, and is dropped by simple.
 */
export function Rows() {
  const say = useSay();
  const whatsapp = say("Write on WhatsApp", "发送 WhatsApp 消息", "Tulis di WhatsApp");
  const card = say("Add a membership", "添加会员资格", "Tambah keahlian");
  const merge = say("Merge with another customer", "与另一位顾客合并", "Gabung dengan pelanggan lain");
  return (["default", "simple", "notion"] as const).map((variant) => (
    <div key={variant} style={{ maxWidth: 400 }}>
      <ActionItem variant={variant} iconName="whatsapp" title={whatsapp} emoji="1" />
      <ActionItem
        variant={variant}
        iconName="card"
        title={card}
        type="new"
        getBadgeText={() => say("New", "新", "Baharu")}
        description={say("Points count from today on.", "积分从今天起计算。", "Mata dikira mulai hari ini.")}
      />
      <ActionItem variant={variant} iconName="customers" title={merge} isDisabled />
    </div>
  ));
}

/**
 * The first card has an icon and therefore a forward arrow too; the second has neither, but a
 * picture.
 */
export function Cards() {
  const say = useSay();
  return (
    <ColumnLayout>
      <ActionItem
        variant="card"
        iconName="tips"
        title={say("Take deposits", "收取订金", "Ambil deposit")}
        description={say("Bookings", "预约", "Tempahan")}
        type={say("2 min", "2 分钟", "2 minit")}
        backgroundColor="lavender"
      />
      <ActionItem
        variant="card"
        title={say("Set up your page", "设置您的页面", "Sediakan halaman anda")}
        imageUrl="/illustrations/settings/Accountant.svg"
        backgroundColor="mintGreen"
      />
    </ColumnLayout>
  );
}
