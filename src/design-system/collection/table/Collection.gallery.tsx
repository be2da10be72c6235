import { useMemo, useState } from "react";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import { DataTable } from "./DataTable.tsx";
import { makeCustomers, type TrialCustomer } from "./makeCustomers.ts";

const text = ({ value }: { value: unknown }) => <div>{String(value)}</div>;
const columns: ColumnDefinition<TrialCustomer>[] = [
  { id: "name", header: "Name", cell: text, meta: { headerIconName: "customer" } },
  { id: "phone", header: "Phone", cell: text },
  { id: "email", header: "Email", cell: text },
  { id: "tier", header: "Tier", cell: text, size: 120 },
  { id: "visits", header: "Visits", cell: text, size: 100 },
  { id: "spent", header: "Spent", cell: text, size: 120 },
  { id: "birthday", header: "Birthday", cell: text },
  { id: "note", header: "Notes", cell: text },
  { id: "isSubscribed", header: "Newsletter", cell: text },
];
export function TwentyThousandCustomers() {
  const [storeRef] = useState(() => ({
    current: createCollectionStore({ t_tableId: "trial" }, { version: 1 }),
  }));
  const customers = useMemo(() => makeCustomers(20_000), []);
  return (
    <div style={{ height: 600 }}>
      <TableStoreProvider customStoreRef={storeRef}>
        <DataTable columns={columns} data={customers} getItemKey={({ customerId }) => customerId} />
      </TableStoreProvider>
    </div>
  );
}
