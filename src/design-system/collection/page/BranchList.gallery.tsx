/*
 * Shows a list page at work against a made-up service that answers with visits. The filter query
 * in the collection's store becomes a request and a cache key, the list query reads visits with
 * them, and the resulting page object feeds both the table and the export menu items. Page reads
 * that store from context, so it has to be drawn inside the providers that Visits sets up. The
 * request is also printed as JSON above the list, which shows what each filter does to it.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import type { ListRequest } from "../../../../contracts/lists.ts";
import { CACHE_POLICY } from "../../../core/cache/CACHE_POLICY.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { Checkbox } from "../../choices/Checkbox.tsx";
import type { FilteringProperty } from "../../filter/FilteringProperty.ts";
import { useSay } from "../../gallery/useSay.ts";
import { Stack } from "../../layout/Stack.tsx";
import { Text } from "../../typography/Text.tsx";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { CollectionPage } from "./CollectionPage.tsx";
import { CollectionStoreProvider } from "./CollectionStoreProvider.tsx";
import { useCollectionPage } from "./useCollectionPage.ts";
import { useListQuery } from "./useListQuery.ts";
import { useListRequest } from "./useListRequest.ts";

/** A branch's own list, asked for by a window of time: no search box, no settings, and a menu to create with. */
export function Visits() {
  // The initializer runs on the first render only. A client made anew on each render would lose
  // its cached answers every time.
  const [client] = useState(() => new QueryClient());
  return (
    <QueryClientProvider client={client}>
      <CollectionStoreProvider
        createStore={() => createCollectionStore({ t_tableId: "trial-visits" }, { version: 1 })}
      >
        <Page />
      </CollectionStoreProvider>
    </QueryClientProvider>
  );
}

interface Visit {
  name: string;
  status: "CONFIRMED" | "CANCELLED";
  startTime: number;
}

/**
 * The two properties reach readVisits by different ways: it takes a time window as fromDateTime
 * and toDateTime, and compares the value of each entry in filters with the status. A start time
 * left among the filters would therefore match no visit.
 */
const FILTERS: FilteringProperty[] = [
  { key: "startTime", propertyLabel: "Date", inputType: "date", operators: [">=", "<", "="], isWindow: true },
  { key: "status", propertyLabel: "Status", operators: ["="], isLinkOnly: true },
];

function Page() {
  const say = useSay();
  const [branchId, setBranchId] = useState("Bangsar");
  const [mayExport, setMayExport] = useState(false);
  const setQuery = useCollectionState((state) => state.ec_onFilterQueryChange);
  const { request, cacheKey } = useListRequest(FILTERS);
  const page = useCollectionPage({
    list: useListQuery({
      queryKey: ["visits", cacheKey],
      branchId,
      cachePolicy: CACHE_POLICY.COLLECTION,
      // The branch comes after the spread, so it wins over a branchId that the request may hold.
      readPage: () => readVisits({ ...request, branchId }),
      enabled: true,
    }),
    columns: useMemo(
      (): ColumnDefinition<Visit>[] => [
        {
          id: "name",
          header: say("Name", "姓名", "Nama"),
          cell: ({ item }) => item.name,
          meta: { exportCell: ({ name }) => name },
        },
        { id: "status", header: say("Status", "状态", "Status"), cell: ({ item }) => item.status },
      ],
      [say],
    ),
    // Names can serve as keys because each joins the branch with a number given before filtering:
    // "Bangsar 4" is the same visit under any filter.
    getItemKey: ({ name }) => name,
    fieldLabelKey: "Appointment",
    mayExport,
  });
  // Replaces the whole query rather than adding to it, and takes the time at the press, not at the
  // render.
  const followLink = () =>
    setQuery({
      operation: "and",
      tokens: [
        { propertyKey: "status", operator: "=", value: "CANCELLED" },
        { propertyKey: "startTime", operator: ">=", value: TimeService.now() },
      ],
    });
  return (
    <div style={{ display: "flex", flexDirection: "column", height: 520 }}>
      <Stack $direction="horizontal">
        <Checkbox onChange={(isOther) => setBranchId(isOther ? "Gurney" : "Bangsar")}>
          {say("Other branch", "另一分店", "Cawangan lain")}
        </Checkbox>
        <Checkbox onChange={setMayExport}>{say("May export", "可以导出", "Boleh eksport")}</Checkbox>
      </Stack>
      <Text $preset="pSmall" $colorTheme="subtle" style={{ overflowWrap: "anywhere" }}>
        {JSON.stringify(request)}
      </Text>
      <CollectionPage
        page={page}
        iconName="appointment"
        names={{ one: say("visit", "到访", "lawatan"), many: say("visits", "到访", "lawatan") }}
        filteringProperties={FILTERS}
        hasSettings={false}
        create={{
          label: say("Create", "新增", "Cipta"),
          onPress: () => undefined,
          items: [
            { id: "visit", label: say("New visit", "新到访", "Lawatan baharu") },
            { id: "break", label: say("New break", "新休息", "Rehat baharu") },
          ],
        }}
        menuItems={page.exportItems}
        deletion={{
          deleteItems: async () => undefined,
          // One confirmed visit among those given is enough to refuse. For an empty list every()
          // gives true.
          isAllowed: (visits) => visits.every(({ status }) => status === "CANCELLED"),
        }}
        lastMenuItems={[
          {
            id: "link",
            label: say("Cancelled from today on", "今天起已取消的", "Dibatalkan mulai hari ini"),
            onClick: followLink,
          },
        ]}
      />
    </div>
  );
}

/** What a service would answer, after a while: six visits, from three days ago on. */
async function readVisits({
  branchId,
  filters = [],
  fromDateTime = 0,
  toDateTime = Number.MAX_SAFE_INTEGER,
}: Partial<ListRequest>) {
  // Long enough for the loading state to be seen after a change of branch or filter.
  await new Promise((resolve) => setTimeout(resolve, 400));
  // Even indexes are confirmed and odd ones cancelled, a day apart, with index 3 starting now.
  // Asked for CANCELLED from the present moment on, indexes 1, 3 and 5 pass the status and index 1
  // is two days too early, which leaves numbers 4 and 6.
  const result = Array.from(
    { length: 6 },
    (_, index): Visit => ({
      name: `${branchId} ${index + 1}`,
      status: index % 2 === 0 ? "CONFIRMED" : "CANCELLED",
      startTime: TimeService.now() + (index - 3) * 86_400,
    }),
  ).filter(
    ({ status, startTime }) =>
      startTime >= fromDateTime && startTime <= toDateTime && filters.every(({ value }) => value === status),
  );
  // The total counts what the filters left, so a reader that compares it with the records received
  // finds the list complete.
  return { result, pagination: {}, totalCount: result.length };
}
