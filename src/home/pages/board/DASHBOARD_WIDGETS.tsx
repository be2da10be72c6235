// All that can stand on the home page. The ids are stored on devices, and never change.
import { type ComponentType, startTransition, useEffect, useState } from "react";
import { runWhenIdle } from "../../../core/device/runWhenIdle.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import {
  BOARD_TILE_DEFINITIONS,
  type BoardWidget,
  type WidgetRegistry,
} from "../../../design-system/board/boardWidgets.ts";
import type { BoardItemDefinition } from "../../../design-system/board/grid/BoardItemModel.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import type { HomeList } from "../../records/useMayRead.ts";
import { WidgetNotLoaded, WidgetSkeleton } from "../../widgets/Answered.tsx";
import { BookingsTodayTile, NewBookingsTile } from "../../widgets/figures/BookingTiles.tsx";
import { QuickActionsRow } from "../../widgets/figures/QuickActionsRow.tsx";

/**
 * buildRegistry passes a definition on as it is, so widgets that name the same tile share one
 * object. Changing a property of it in place would resize them all.
 */
const { Tile2x2, Tile4x4 } = BOARD_TILE_DEFINITIONS;

/**
 * Columns come first: sized(2, 4) is two columns wide and four rows high. It sets defaults only,
 * so a widget that needs a smallest size adds it by spreading, as quickActionRows does with its
 * minimum of 4 by 1.
 */
const sized = (defaultColumnSpan: number, defaultRowSpan: number) => ({ defaultColumnSpan, defaultRowSpan });

/** The tiles of the bookings do not wait for it. */
const late = <Name extends string>(load: () => Promise<Record<NoInfer<Name>, ComponentType>>, name: Name) =>
  loadOnDemand(async () => (await load())[name], { fallback: <WidgetSkeleton />, Failure: WidgetNotLoaded });

/** Fetched and drawn once the page stands: the menus and the figures come first. */
function deferred(Content: ComponentType) {
  // Each call makes a new component type, so deferred belongs at module level. Called while
  // rendering, it would give React another type each time, and the widget would be mounted anew
  // and fall back to its skeleton.
  return function Deferred() {
    // Kept per mounted widget. While it is false, Content is not rendered at all.
    const [isDue, setDue] = useState(false);
    // Runs once per mount. What runWhenIdle returns is handed to React as the cleanup of the
    // effect, so the braceless arrow matters. The transition lets more urgent updates, such as
    // typing, interrupt the drawing of Content.
    useEffect(() => runWhenIdle(() => startTransition(() => setDue(true))), []);
    // The same skeleton is the fallback in late, so waiting for an idle moment and waiting for the
    // code look alike.
    return isDue ? <Content /> : <WidgetSkeleton />;
  };
}

/**
 * These three are functions, so no module is requested while the registry is built. Widgets that
 * share a function share the module too: the sales and the customers tile both pick their export
 * from this one.
 */
const paymentTiles = () => import("../../widgets/figures/PaymentTiles.tsx");
const lists = () => import("../../widgets/bookings/BookingLists.tsx");
const charts = () => import("../../widgets/charts/BranchCharts.tsx");

/**
 * What a group entry states about its widget. The id and the category are not repeated here, since
 * buildRegistry takes them from the keys around the entry.
 */
interface Description {
  title: string;
  description: string;
  icon: IconName;
  /**
   * The only field that buildRegistry keeps beside the id. The others go into the widget's data.
   */
  definition: BoardItemDefinition;
  content: ComponentType;
  borderless?: boolean;
}

/**
 * Spread into both registries, so a change here reaches members with and without a merchant. The
 * components are made once and are the same in both.
 */
const HELP: Record<string, Description> = {
  gettingStartedGuide: {
    title: "GettingStartedGuide",
    description: "GettingStartedGuideDesc",
    icon: "orvellaPlan",
    definition: sized(2, 4),
    content: deferred(
      late(() => import("../../widgets/onboarding/OnboardingChecklist.tsx"), "GettingStartedGuide"),
    ),
  },
  moreQuestions: {
    title: "Questions",
    description: "QuestionsDesc",
    icon: "help",
    definition: Tile4x4,
    content: deferred(late(() => import("../../widgets/help/MoreQuestions.tsx"), "MoreQuestions")),
  },
};

/**
 * The outer key is the category, the inner key the widget's id. Ids must be unique across groups,
 * because the registry is flat. The same ids are used in WIDGET_LISTS and in the default layouts,
 * where the compiler does not compare them with these. Content comes in three speeds: imported
 * directly for the quick actions and the booking tiles, late for the payment tiles, and deferred
 * as well as late for everything below them.
 */
export const DASHBOARD_WIDGETS = buildRegistry({
  quickActions: {
    quickActionRows: {
      title: "QuickActions",
      description: "QuickActionsDesc",
      icon: "plusCircle",
      definition: { ...sized(8, 1), minColumnSpan: 4, minRowSpan: 1 },
      content: QuickActionsRow,
      borderless: true,
    },
    statBookingsToday: {
      title: "BookingsToday",
      description: "BookingsTodayDesc",
      icon: "calendar",
      definition: Tile2x2,
      content: BookingsTodayTile,
    },
    statSalesToday: {
      title: "SalesToday",
      description: "SalesTodayDesc",
      icon: "receipt",
      definition: Tile2x2,
      content: late(paymentTiles, "SalesTodayTile"),
    },
    statNewBookings: {
      title: "NewBookingsMade",
      description: "NewBookingsMadeDesc",
      icon: "star",
      definition: Tile2x2,
      content: NewBookingsTile,
    },
    statTotalCustomers: {
      title: "CustomersServed",
      description: "CustomersServedDesc",
      icon: "customers",
      definition: Tile2x2,
      content: late(paymentTiles, "CustomersServedTile"),
    },
  },
  bookings: {
    upcomingBookings: {
      title: "UpcomingBookings",
      description: "UpcomingBookingsDesc",
      icon: "list",
      definition: sized(2, 4),
      content: deferred(late(lists, "TodaysBookings")),
    },
    bookingUpdates: {
      title: "BookingUpdates",
      description: "BookingUpdatesDesc",
      icon: "list",
      definition: Tile4x4,
      content: deferred(late(lists, "BookingUpdates")),
    },
    bookingsTrail: {
      title: "BookingsTrail",
      description: "BookingsTrailDesc",
      icon: "list",
      definition: sized(4, 4),
      content: deferred(late(lists, "BookingsTrail")),
    },
  },
  checkout: {
    branchRevenue: {
      title: "BranchRevenue.title",
      description: "BranchRevenue.desc",
      icon: "sales",
      definition: Tile4x4,
      content: deferred(late(charts, "RevenueChart")),
    },
  },
  reports: {
    branchCapacity: {
      title: "BranchCapacity",
      description: "BranchCapacityDesc",
      icon: "capacity",
      definition: Tile4x4,
      content: deferred(late(charts, "CapacityChart")),
    },
  },
  onboarding: {
    aiAssistant: {
      title: "AiAssistant",
      description: "AiAssistantDesc",
      icon: "ai",
      definition: Tile4x4,
      content: deferred(
        late(() => import("../../widgets/help/AssistantQuestions.tsx"), "AssistantQuestions"),
      ),
    },
    welcomeWithTutorial: {
      title: "Welcome",
      description: "WelcomeOrvellaDesc",
      icon: "hello",
      definition: sized(2, 3),
      content: deferred(late(() => import("../../widgets/help/WelcomeArticles.tsx"), "WelcomeArticles")),
    },
    ...HELP,
    dailyTips: {
      title: "DailyTip",
      description: "DailyTipDesc",
      icon: "tips",
      definition: Tile2x2,
      content: deferred(late(() => import("../../widgets/help/DailyTip.tsx"), "DailyTip")),
    },
  },
});

/**
 * signUpOrJoin is late but not deferred, so its code does not wait for an idle moment as the help
 * widgets do. It exists in this registry only, and the noMerchant default layout places it.
 */
export const NO_MERCHANT_WIDGETS = buildRegistry({
  onboarding: {
    ...HELP,
    signUpOrJoin: {
      title: "GetStartedWithOrvella",
      description: "NeedHelpDecidingContactCustomerSuccess",
      icon: "orvellaPlan",
      definition: sized(4, 4),
      content: late(() => import("../../widgets/SignUpOrJoin.tsx"), "SignUpOrJoin"),
    },
  },
});

/**
 * The keys repeat the group names used above. buildRegistry accepts any string as a group, so the
 * compiler does not notice when a new group has no label here.
 */
export const WIDGET_GROUP_LABELS = {
  quickActions: "QuickActions",
  bookings: "Bookings",
  checkout: "CheckoutAndPayments",
  reports: "ReportsAndAnalytics",
  onboarding: "GettingStarted",
} as const;

/** What a widget shows. Only members who may read all of it are offered the widget. */
export const WIDGET_LISTS: Partial<Record<string, readonly HomeList[]>> = {
  statBookingsToday: ["reports", "bookings"],
  statSalesToday: ["reports", "payments"],
  statNewBookings: ["reports", "bookings"],
  statTotalCustomers: ["reports", "payments"],
  upcomingBookings: ["bookings"],
  bookingUpdates: ["bookings"],
  bookingsTrail: ["bookings"],
  branchRevenue: ["reports", "payments"],
  branchCapacity: ["reports"],
};

/**
 * A function declaration is hoisted, which lets the registries above call it while the module
 * loads. The constants they use, such as sized, late and HELP, must stand before them.
 */
function buildRegistry(groups: Record<string, Record<string, Description>>): WidgetRegistry {
  // The entry statSalesToday in quickActions becomes { id: "statSalesToday", definition: Tile2x2,
  // data: { title, description, icon, content, category: "quickActions" } }.
  const widgets = Object.entries(groups).flatMap(([category, group]) =>
    Object.entries(group).map(
      ([id, { definition, ...data }]): BoardWidget => ({ id, definition, data: { ...data, category } }),
    ),
  );
  // If two groups held the same id, the later widget would silently replace the earlier one.
  return Object.fromEntries(widgets.map((widget) => [widget.id, widget]));
}
