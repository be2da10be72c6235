/*
 * Shows a working `RecordPage` for one made-up room, with no server behind it. `OneRecord`
 * supplies the router, the query client and a store with full rights. Inside them `RoomPage` reads
 * the room through a query and hands it to the form, and a save goes through `saveChanges` with
 * the `read` and `write` of this module. Both work on the variable `stored`.
 */
import { QueryClient, QueryClientProvider, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { MemoryRouter } from "react-router";
import * as z from "zod/mini";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  FULL_PERMISSIONS,
} from "../../core/permissions/EvaluatedPermission.ts";
import { saveChanges } from "../../core/services/recordChanges.ts";
import { AppContext, type AppContextValue } from "../../core/session/AppContext.ts";
import { createAppStore, NO_STORAGE } from "../../core/session/store/createAppStore.ts";
import { Card } from "../../design-system/cards/Card.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { filled } from "../../design-system/forms/textRules.ts";
import { useField } from "../../design-system/forms/useField.ts";
import { useSay } from "../../design-system/gallery/useSay.ts";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { NumberField } from "../../design-system/numbers/NumberField.tsx";
import { RecordPage } from "./RecordPage.tsx";

interface Room {
  name: string;
  beds: number;
}

/**
 * Keys that the schema does not name are kept, not dropped. For the beds 1 passes, while 0 and 2.5
 * do not.
 */
const roomSchema = z.looseObject({
  name: filled,
  beds: z.int().check(z.positive()),
});

/**
 * No form is passed in: `FormPage` puts a `FormProvider` around the cards it is given, so these
 * fields belong inside such a page.
 */
function RoomFields() {
  const say = useSay();
  const name = useField<Room, "name">("name");
  const beds = useField<Room, "beds">("beds", "Quantity");
  return (
    <Card>
      <Stack>
        <TextField {...name} fullWidth label={say("Name", "名称", "Nama")} />
        <NumberField {...beds} label={say("Beds", "床位", "Katil")} />
      </Stack>
    </Card>
  );
}

function RoomPage() {
  const formName = useSay()("Room", "房间", "Bilik");
  // `data` is undefined until the first read is through, so the page below has to be drawn without
  // a record at first. The heading then falls back to "-", as it does for an emptied name.
  const { data, error, refetch } = useQuery({ queryKey: ["room"], queryFn: read });
  return (
    <RecordPage<Room>
      href={ROUTES.CATALOGUES_SERVICES_DETAILS}
      formName={formName}
      heading={({ name }) => ({ title: name || "-", breadcrumbs: [{ label: formName, href: "#" }] })}
      record={data}
      error={error}
      refetch={refetch}
      schema={roomSchema}
      fieldNames={{ beds: "Quantity" }}
      save={({ changes }) => saveChanges({ read, write, changes })}
    >
      <RoomFields />
    </RecordPage>
  );
}

// From here on: what the services and the dashboard are to a real page.

let stored: Room = { name: "Jasmine", beds: 2 };

/**
 * Hands out the stored object itself, not a copy, so changing the result in place would change the
 * store too.
 */
const read = async () => stored;

/**
 * Replaces the room as a whole, so it needs a complete one and not just the changed fields.
 */
async function write(room: Room): Promise<Room> {
  stored = room;
  return room;
}

export function OneRecord() {
  // Made in the state's initial function, so that the store and the query cache outlast each new
  // drawing. Made anew every time, they would lose the rights and the room that was read.
  const [{ client, context }] = useState(() => {
    const appStore = createAppStore({}, NO_STORAGE);
    appStore.setState({
      evaluatedPermission: { ...DEFAULT_EVALUATED_PERMISSION, permissions: FULL_PERMISSIONS },
    });
    // The cast covers a context that holds the store and nothing else. Whatever is added to this
    // page and reads another part of the context gets undefined.
    return { client: new QueryClient(), context: { appStore } as AppContextValue };
  });
  return (
    <MemoryRouter>
      <QueryClientProvider client={client}>
        <AppContext value={context}>
          <div style={{ display: "flex", height: 480 }}>
            <RoomPage />
          </div>
        </AppContext>
      </QueryClientProvider>
    </MemoryRouter>
  );
}
