/*
 * Sample charts for the gallery, with fixed figures and texts in three languages. The line charts
 * share a week of timestamps in seconds, and the money charts share one formatter, so that axes
 * and tooltips write amounts alike. Between them the samples cover several lines, a single line,
 * plain and stacked bars, a forecast and a pie.
 */
import { formatMoney } from "../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useSay } from "../gallery/useSay.ts";
import { tokenVar } from "../tokens/tokenVar.ts";
import { AreaChart } from "./AreaChart.tsx";
import { BarChart } from "./BarChart.tsx";
import { LineChart } from "./LineChart.tsx";
import { PieChart } from "./PieChart.tsx";

/**
 * Months count from 0 in `Date.UTC`, so this is 2 June 2025 at 04:00 UTC, divided by 1000 because
 * the timestamps here are in seconds.
 */
const MONDAY = Date.UTC(2025, 5, 2, 4) / 1000;
const DAY = 86_400;
const SALES = [1240, 980.5, 1515, 1390, 2210.9, 3180, 2745];
const COLLECTION = [1100, 980.5, 1200, 1390, 1990, 2870, 2600];
/**
 * Sales and collection are paired by position, so both lists need the same length. The second row
 * is one `DAY` after `MONDAY`, with sales of 980.5 and a collection of 980.5.
 */
const WEEK = SALES.map((sales, day) => ({
  timestamp: MONDAY + day * DAY,
  sales,
  collection: COLLECTION[day],
}));

const money = (amount: number) => formatMoney(amount, "myr");

export function SalesOfAWeek() {
  const say = useSay();
  const { formatTime } = useTimeZone();
  return (
    <LineChart
      data={WEEK}
      xAxisDataKey="timestamp"
      lines={[
        { dataKey: "sales", name: say("Sales", "销售额", "Jualan") },
        { dataKey: "collection", name: say("Collection", "收款", "Kutipan") },
      ]}
      xTickFormatter={(day) =>
        formatTime({ timestamp: Number(day), format: DATE_FORMAT.FRIENDLY_DATE_MONTH })
      }
      tooltipLabelFormatter={(day) =>
        formatTime({ timestamp: Number(day), format: DATE_FORMAT.FRIENDLY_DATE })
      }
      yTickFormatter={money}
    />
  );
}

export function AppointmentsOfAWeek() {
  const say = useSay();
  const { formatTime } = useTimeZone();
  // With `dataKey` in place of `lines` the chart has a single line, which takes its name from
  // `yTitle`.
  const data = [8, 6, 9, 7, 14, 21, 18].map((count, day) => ({ date: MONDAY + day * DAY, count }));
  return (
    <LineChart
      data={data}
      dataKey="count"
      xAxisDataKey="date"
      xTitle={say("Date", "日期", "Tarikh")}
      yTitle={say("Number of appointments", "预约数量", "Bilangan janji temu")}
      xTickFormatter={(day) =>
        formatTime({ timestamp: Number(day), format: DATE_FORMAT.FRIENDLY_DATE_MONTH })
      }
      domain={[5, 22]}
    />
  );
}

export function TopServices() {
  const say = useSay();
  // The translated names are the keys, so they must differ within a language: two equal ones would
  // leave a single bar. Data and `xDomain` are both read from this object and so keep the same
  // order.
  const services = {
    [say("Cut and blow-dry", "剪发吹干", "Gunting dan sikat")]: 42,
    [say("Full colour", "全头染发", "Warna penuh")]: 31,
    [say("Scalp treatment", "头皮护理", "Rawatan kulit kepala")]: 24,
    [say("Balayage", "手绘挑染", "Balayage")]: 17,
    [say("Keratin smoothing", "角蛋白柔顺", "Pelurusan keratin")]: 12,
    [say("Classic manicure", "经典美甲", "Manikur klasik")]: 11,
    [say("Gel pedicure", "凝胶足部美甲", "Pedikur gel")]: 9,
    [say("Bridal make-up", "新娘化妆", "Solekan pengantin")]: 4,
  };
  return (
    <BarChart
      series={[
        {
          title: say("Appointments", "预约", "Janji temu"),
          data: Object.entries(services).map(([x, y]) => ({ x, y })),
        },
      ]}
      xDomain={Object.keys(services)}
      xTitle={say("Services", "服务", "Servis")}
      yTitle={say("Number of appointments", "预约数量", "Bilangan janji temu")}
    />
  );
}

export function StackedBars() {
  const say = useSay();
  // Split at the spaces, so each language needs exactly seven words without a space inside them.
  const days = say(
    "Mon Tue Wed Thu Fri Sat Sun",
    "周一 周二 周三 周四 周五 周六 周日",
    "Isn Sel Rab Kha Jum Sab Aha",
  ).split(" ");
  // The position of an amount picks its day: the sixth amount, 2300, stands at "Sat". The
  // `yDomain` below ends at 3180 because Saturday is the highest stack, 2300 + 880.
  const toPoints = (amounts: number[]) => amounts.map((y, day) => ({ x: days[day] ?? "", y }));
  return (
    <BarChart
      stackedBars
      series={[
        { title: say("Services", "服务", "Servis"), data: toPoints([900, 700, 1100, 990, 1700, 2300, 2000]) },
        {
          title: say("Products", "产品", "Produk"),
          color: tokenVar("color.solid.orange"),
          data: toPoints([340, 280, 415, 400, 510, 880, 745]),
        },
      ]}
      xDomain={days}
      yDomain={[0, 3180]}
      i18nStrings={{ yTickFormatter: money }}
    />
  );
}

export function ExpensesWithForecast() {
  const say = useSay();
  const spent = [320, 80, 0, 145, 410, 95, 60, 530, 120, 75, 240, 90];
  // Days 1 to 12 take the amounts spent and days 13 to 30 are a forecast that swings between 110
  // and 190. `??` keeps the 0 of the third day, which `||` would replace by a forecast amount.
  const data = Array.from({ length: 30 }, (_, day) => ({
    x: day + 1,
    y: spent[day] ?? 150 + 40 * Math.sin(day),
    projected: day >= spent.length,
  }));
  // The ring goes to index 11, which is day 12, the last one with real spending.
  return (
    <AreaChart
      data={data}
      activeIndex={spent.length - 1}
      xTickInterval="preserveStartEnd"
      tooltipValueFormatter={money}
      tooltipLabelFormatter={(day) => say(`${day} June`, `6月${day}日`, `${day} Jun`)}
    />
  );
}

export function SalesByType() {
  const say = useSay();
  return (
    <PieChart
      valueFormatter={money}
      data={[
        { title: say("Services", "服务", "Servis"), value: 9480, color: tokenVar("color.solid.brand") },
        { title: say("Products", "产品", "Produk"), value: 3120.5, color: tokenVar("color.solid.orange") },
        { title: say("Packages", "配套", "Pakej"), value: 1860, color: tokenVar("color.solid.teal") },
      ]}
    />
  );
}
