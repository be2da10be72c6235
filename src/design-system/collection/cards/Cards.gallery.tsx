/*
 * Shows the card grid with 2000 made-up customers in three densities, and once while loading. Each
 * example has a table store of its own, which keeps the ticks, while the last opened customer is
 * kept in React state and named above the grid. The grid scrolls by itself, so it stands in a box
 * of fixed height.
 */
import { useState } from "react";
import { Badge } from "../../badges/Badge.tsx";
import { useSay } from "../../gallery/useSay.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { Text } from "../../typography/Text.tsx";
import type { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { createTableStore } from "../store/createTableStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import type { CardOptions } from "../table/CollectionForm.ts";
import { makeCustomers, type TrialCustomer } from "../table/makeCustomers.ts";
import { CardGridView } from "./CardGridView.tsx";

export const Compact = () => <Customers density="compact" />;
export const Default = () => <Customers density="default" />;
export const Comfortable = () => <Customers density="comfortable" />;
export const OnTheirWay = () => <Customers density="default" isLoading />;

/**
 * Kept outside the component, so that it is the same array in each render; a new one would count
 * as new records wherever `items` is compared by identity.
 */
const NONE: TrialCustomer[] = [];

function Customers({ density, isLoading }: { density: CARD_GRID_SIZE; isLoading?: boolean }) {
  const say = useSay();
  // Made on the first render only. The records keep their identity when opening one draws this
  // component again.
  const [customers] = useState(() => makeCustomers(2000));
  const [opened, setOpened] = useState<TrialCustomer>();
  // Also made once, since a new store would forget the ticks. The density is part of the id, as in
  // "trial-cards-compact", so the densities do not share one.
  const [storeRef] = useState(() => ({ current: createTableStore({ t_tableId: `trial-cards-${density}` }) }));
  return (
    <TableStoreProvider customStoreRef={storeRef}>
      <Text>
        {say("Opened", "已打开", "Dibuka")}: {opened?.name ?? "-"}
      </Text>
      <div style={{ height: 560 }}>
        <CardGridView
          items={isLoading ? NONE : customers}
          isLoading={isLoading}
          columns={[]}
          getItemKey={({ customerId }) => customerId}
          displayMode={density}
          cardConfig={{ renderCard: (customer, options) => <CustomerCard {...customer} options={options} /> }}
          onItemPress={(customer) => setOpened(customer)}
        />
      </div>
    </TableStoreProvider>
  );
}

/**
 * `options.compact` comes from the grid's display mode: a compact card leaves out the e-mail
 * address and the note, to fit its lower height.
 */
function CustomerCard({ name, phone, email, note, tier, options }: TrialCustomer & { options: CardOptions }) {
  return (
    <Stack $size="S_100" style={{ padding: 16 }}>
      <Stack $direction="horizontal" $size="S_100" $spaceBetween>
        <Text $preset="h5" $clampTextRow={1}>
          {name}
        </Text>
        <Badge size="small" preset="neutral" label={tier} />
      </Stack>
      <Stack $direction="horizontal" $size="S_100" $align style={{ justifyContent: "start" }}>
        <Icon iconName="phone" size="small" />
        <Text>{phone}</Text>
      </Stack>
      {!options.compact && <Text $clampTextRow={1}>{email}</Text>}
      {!options.compact && <Text $colorTheme="subtle">{note}</Text>}
    </Stack>
  );
}
