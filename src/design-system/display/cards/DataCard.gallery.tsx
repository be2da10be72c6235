/*
 * Draws samples of the dashboard cards, with their words handed to `say` in three languages. The
 * samples take no props. Their handlers are empty functions, but they are needed: the cards draw a
 * quick action, or become pressable, only where a handler is given.
 */
import { IconButton } from "../../buttons/IconButton.tsx";
import { useSay } from "../../gallery/useSay.ts";
import { Link } from "../../links/Link.tsx";
import { Text } from "../../typography/Text.tsx";
import { ColumnLayout } from "../layouts/ColumnLayout.tsx";
import { ChartCard } from "./ChartCard.tsx";
import { CollapsibleCard } from "./CollapsibleCard.tsx";
import { InfoCard } from "./InfoCard.tsx";
import { QuickActionCard } from "./QuickActionCard.tsx";
import { StatCard } from "./StatCard.tsx";

/**
 * The second card passes both the icon and the handler of its quick action, since StatCard draws
 * nothing for one of them alone. The third has neither an icon nor a quick action, so its header
 * is left out and the figure comes first.
 */
export function StatCards() {
  const say = useSay();
  const label = say("Appointments today", "今日预约", "Janji temu hari ini");
  return (
    <ColumnLayout>
      <StatCard value={12} label={label} iconName="appointment" />
      <StatCard
        value={12}
        label={label}
        sublabel={say("3 more than last Friday", "比上周五多 3 个", "3 lebih daripada Jumaat lalu")}
        iconName="appointment"
        quickActionIconName="add"
        onQuickAction={() => {}}
        onCardPress={() => {}}
        theme="dark"
        backgroundColor="var(--color-brand-purple)"
      />
      <StatCard
        value="RM 2,340"
        label={say("Sales", "销售额", "Jualan")}
        theme="light"
        backgroundColor="var(--color-brand-tertiary)"
        footer={<Link href="#sales">{say("See all", "查看全部", "Lihat semua")}</Link>}
      />
    </ColumnLayout>
  );
}

/**
 * The chart's card stands in a box of 260 px because it takes its height from its surroundings. It
 * hands what is left for the chart to the function inside it, and the sample prints that number.
 */
export function OtherCards() {
  const say = useSay();
  return (
    <ColumnLayout minColumnWidth={300}>
      <InfoCard
        iconName="hello"
        title={say("Welcome", "欢迎", "Selamat datang")}
        description={say("Begin with these guides.", "从这些指南开始。", "Mulakan dengan panduan ini.")}
        footer={<Link href="#help">{say("All guides", "所有指南", "Semua panduan")}</Link>}
      >
        <Text>{say("Add your first service.", "添加您的第一项服务。", "Tambah servis pertama anda.")}</Text>
      </InfoCard>
      <QuickActionCard
        iconName="tips"
        title={say("Daily tip", "每日提示", "Petua harian")}
        onAction={() => {}}
      >
        <Text>{say("Ask for a review.", "请顾客留下评价。", "Minta ulasan.")}</Text>
      </QuickActionCard>
      <div style={{ height: 260 }}>
        <ChartCard
          iconName="analytics"
          title={say("Sales", "销售额", "Jualan")}
          subtitle={say("Last 7 days", "最近 7 天", "7 hari lepas")}
          headerActions={
            <IconButton iconName="reload" $size="small" buttonName={say("Reload", "刷新", "Muat semula")} />
          }
        >
          {(height) => (
            <div style={{ height, background: "var(--color-background-brand-lighter)" }}>{height} px</div>
          )}
        </ChartCard>
      </div>
    </ColumnLayout>
  );
}

/**
 * The same card twice, open and then closed. The flag is turned into a string for the key, as a
 * boolean is no valid key type in React.
 */
export function Collapsible() {
  const say = useSay();
  const header = say("Opening hours", "营业时间", "Waktu operasi");
  const text = say("Every day from 10 to 8", "每天 10 点至 20 点", "Setiap hari, 10 pagi hingga 8 malam");
  return [true, false].map((defaultOpen) => (
    <CollapsibleCard key={String(defaultOpen)} header={header} defaultOpen={defaultOpen}>
      {text}
    </CollapsibleCard>
  ));
}
