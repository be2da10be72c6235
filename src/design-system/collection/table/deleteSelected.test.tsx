/*
 * Checks in a real browser, against the catalogue API, that deleting removes the ticked records
 * and no others, even after the list has been filtered and has shifted. The helpers call the API
 * directly, so they can act as a second client beside the rendered page. The page, its actions and
 * the test share one store, through which the test sets filter and sorting while it ticks rows by
 * clicking.
 */
import { useCallback, useEffect, useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { ListKey } from "../../../../contracts/lists.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../../core/services/readAllPages.ts";
import { catalogueApi } from "../../../core/services/serviceClients.ts";
import { takeAnswer } from "../../../core/services/takeAnswer.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { TextCell } from "../cells/TextCell.tsx";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { useCollectionActions } from "../store/useCollectionActions.ts";
import { CollectionView } from "./CollectionView.tsx";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
  await page.viewport(1280, 700);
});

const path = { businessId: SALON };

/**
 * Each page is asked for with the key the previous one ended on, and the headers are fetched anew
 * for each request.
 */
const listServices = () =>
  readAllPages<Service, ListKey>(async (lastEvaluatedKey) =>
    takeAnswer(
      catalogueApi.POST("/business/{businessId}/services", {
        params: { path },
        body: { businessId: SALON, pagination: { lastEvaluatedKey } },
        headers: await getAuthHeaders(),
      }),
    ),
  );

async function addService(name: string) {
  const params = { path: { ...path, serviceId: "create" } };
  await takeAnswer(
    catalogueApi.PUT("/business/{businessId}/services/{serviceId}", {
      params,
      body: { serviceId: "create", name },
      headers: await getAuthHeaders(),
    }),
  );
}

/**
 * Deletes one at a time: the next request starts only after the previous answer has been taken.
 */
async function deleteServices(services: Service[]) {
  for (const { serviceId = "" } of services) {
    const params = { path: { ...path, serviceId } };
    const headers = await getAuthHeaders();
    await takeAnswer(catalogueApi.DELETE("/business/{businessId}/services/{serviceId}", { params, headers }));
  }
}

const columns = [{ id: "name", header: "Name", cell: TextCell }];
const getItemKey = ({ serviceId = "" }: Service) => serviceId;
/**
 * Created outside the component so that the test can reach it and renders do not replace it.
 */
const store = createCollectionStore({ t_tableId: "deleted-services" }, { version: 1 });

function Services() {
  const [items, setItems] = useState<Service[]>([]);
  const load = useCallback(async () => setItems(await listServices()), []);
  useEffect(() => void load(), [load]);
  const { textFilteredItems, onDeleteSelectedItems } = useCollectionActions({
    store,
    items,
    getItemKey,
    columnsDef: columns,
    enableLocalFiltering: true,
  });
  return (
    <TableStoreProvider customStoreRef={{ current: store }}>
      <button type="button" onClick={load}>
        Reload
      </button>
      <button type="button" onClick={onDeleteSelectedItems(deleteServices)}>
        Delete
      </button>
      <div style={{ height: 500 }}>
        <CollectionView columns={columns} data={textFilteredItems} getItemKey={getItemKey} />
      </div>
    </TableStoreProvider>
  );
}

test("what is ticked is deleted, through a filter and a record that another client adds on top", async () => {
  // A random mark sets this run's records apart from whatever else the business holds; filter, row
  // lookup and the final check all rely on it.
  const mark = crypto.randomUUID();
  for (const name of ["Colour long", "Wash short", "Cut short"]) await addService(`${name} ${mark}`);
  const { getByRole } = await render(<Services />, { wrapper: GalleryStage });
  // An empty name matches any row with the mark, which is how `countRows` leaves out the header.
  const row = (name: string) => getByRole("row", { name: new RegExp(`${name}.* ${mark}`) });
  const countRows = () => row("").elements().length;
  store.getState().ec_onFilterTextChange(mark);
  // Sorting by name fixes the order, so the record added later lands on top.
  store.getState().t_onSortingChange([{ id: "name", desc: false }]);
  await expect.poll(countRows).toBe(3);
  await userEvent.click(row("Cut").getByRole("checkbox"));
  await userEvent.click(row("Wash").getByRole("checkbox"));
  // The narrower filter hides "Colour long" and leaves the two ticked rows, Cut and Wash, at
  // places 0 and 1.
  store.getState().ec_onFilterTextChange(`short ${mark}`);
  await expect.poll(countRows).toBe(2);

  // After the reload Blow-dry takes place 0 and moves Cut and Wash to 1 and 2. A selection kept by
  // place would now delete the wrong records.
  await addService(`Blow-dry short ${mark}`);
  await userEvent.click(getByRole("button", { name: "Reload" }));
  await expect.poll(countRows).toBe(3);
  await expect.element(row("").first()).toMatchTextContent("Blow-dry");
  await userEvent.click(getByRole("button", { name: "Delete" }));
  // Reads from the API, not the screen, and keeps the first word of each marked name, so "Colour
  // long" counts as "Colour". Sorting makes the order of the answer irrelevant.
  const readLeft = async () =>
    (await listServices()).flatMap(({ name = "" }) => (name.endsWith(mark) ? name.split(" ")[0] : [])).sort();
  // Polled because the deletions are still running when the click returns. Colour was hidden by
  // the filter and Blow-dry was not ticked, so both remain.
  await expect.poll(readLeft).toEqual(["Blow-dry", "Colour"]);
});
