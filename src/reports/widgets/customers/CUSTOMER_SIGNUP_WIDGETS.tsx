// All that can stand on the board of the report on sign-ups.
import { useTranslation } from "react-i18next";
import { getGenderOptions } from "../../../customers/widgets/form/getGenderOptions.ts";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { PieChart } from "../../../design-system/charts/PieChart.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { createReportWidgets } from "../board/createReportWidgets.tsx";
import { ReportChart } from "../figures/ReportChart.tsx";
import { useCustomerSignupReportContext } from "./CustomerSignupReportProvider.tsx";

/**
 * The chart components are function declarations, so they can be named here before they are
 * written. The colour constants below are not ready yet at this point, which does no harm because
 * they are read only when a chart is drawn.
 */
export const CUSTOMER_SIGNUP_WIDGETS = createReportWidgets({
  CustomersAgeChart: {
    icon: "list",
    title: "CustomersAgeChart",
    description: "CustomersAgeChartDesc",
    size: [2, 2, 2],
    content: CustomersAgeChart,
  },
  CustomersGenderChart: {
    icon: "list",
    title: "CustomersGenderChart",
    description: "CustomersGenderChartDesc",
    size: [2, 2, 2],
    content: CustomersGenderChart,
  },
  CustomersTagsChart: {
    icon: "list",
    title: "CustomersTagsChart",
    description: "CustomersTagsChartDesc",
    size: [2, 2, 2],
    content: CustomersTagsChart,
  },
});

/**
 * Emptiness goes by the counts, not by the number of groups: a list of ages that all stand at 0 is
 * empty, and so is a list without ages. The domain is taken from the data, in its order.
 */
function CustomersAgeChart() {
  const { t } = useTranslation();
  const { ageAggregationArray: ages } = useCustomerSignupReportContext();
  return (
    <ReportChart isEmpty={ages.every(({ y }) => y === 0)}>
      <BarChart
        height="100%"
        series={[{ title: t("Customers"), data: ages }]}
        xDomain={ages.map(({ x }) => x)}
        xTitle={t("CustomersAge")}
        yTitle={t("Customers")}
      />
    </ReportChart>
  );
}

/**
 * Keyed by the value in the figures rather than by its label, so a colour does not depend on the
 * language.
 */
const GENDER_COLORS = new Map([
  ["male", tokenVar("color.solid.info")],
  ["female", tokenVar("color.solid.magenta")],
  ["nonBinary", tokenVar("color.solid.teal")],
  ["preferNotToSay", tokenVar("color.solid.neutral")],
]);

function CustomersGenderChart() {
  const { t } = useTranslation();
  const { genderAggregationArray: genders } = useCustomerSignupReportContext();
  const names = getGenderOptions(t);
  // The label comes from the options of the customer form, matched by value. A value found in
  // neither place is shown as it stands, in the brand colour.
  const slices = genders.map(({ x, y }) => ({
    title: names.find(({ value }) => value === x)?.label ?? x,
    value: y,
    color: GENDER_COLORS.get(x) ?? tokenVar("color.solid.brand"),
  }));
  return (
    <ReportChart isEmpty={slices.every(({ value }) => value === 0)}>
      <PieChart height="100%" data={slices} />
    </ReportChart>
  );
}

const TAG_COLORS = [
  tokenVar("color.solid.brand"),
  tokenVar("color.solid.info"),
  tokenVar("color.solid.orange"),
  tokenVar("color.solid.teal"),
  tokenVar("color.solid.purple"),
  tokenVar("color.solid.magenta"),
  tokenVar("color.solid.cyan"),
  tokenVar("color.solid.success"),
  tokenVar("color.solid.warning"),
  tokenVar("color.solid.danger"),
  tokenVar("color.solid.discovery"),
  tokenVar("color.solid.mediumOrange"),
  tokenVar("color.solid.darkPurple"),
  tokenVar("color.solid.darkTeal"),
];

function CustomersTagsChart() {
  const { tagsAggregationArray: tags } = useCustomerSignupReportContext();
  // Colours go by place and start over after the 14th: place 13 gets the last, and place 14 gives
  // 14 % 14 = 0, the first again. A tag that moves in the list therefore changes its colour.
  const slices = tags.map(({ x, y }, place) => ({
    title: x,
    value: y,
    color: TAG_COLORS[place % TAG_COLORS.length],
  }));
  // Only a list without tags is empty here; the counts are not looked at.
  return (
    <ReportChart isEmpty={slices.length === 0}>
      <PieChart height="100%" data={slices} />
    </ReportChart>
  );
}
