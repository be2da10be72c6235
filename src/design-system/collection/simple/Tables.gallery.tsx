/*
 * Shows the simple tables with trial data: one for a report, one in a section, two plain ones to
 * read, of which one is empty, and one edited inside a form. The first four share the columns of
 * useColumns, and those with records take them from one list made when the module loads. The form
 * has columns and rules of its own, and its table finds the form through FormProvider, so it must
 * be drawn inside it.
 */
import { useMemo } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { Button } from "../../buttons/Button.tsx";
import { useSay } from "../../gallery/useSay.ts";
import { FormDecimalCell } from "../cells/FormDecimalCell.tsx";
import { FormNumberCell } from "../cells/FormNumberCell.tsx";
import { FormSelectCell } from "../cells/FormSelectCell.tsx";
import { FormTextCell } from "../cells/FormTextCell.tsx";
import { FormToggleCell } from "../cells/FormToggleCell.tsx";
import { TextCell } from "../cells/TextCell.tsx";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { makeCustomers, type TrialCustomer } from "../table/makeCustomers.ts";
import { EmbeddedTable } from "./EmbeddedTable.tsx";
import { FieldArrayTable } from "./FieldArrayTable.tsx";
import { StandaloneTable } from "./StandaloneTable.tsx";
import { StaticTable } from "./StaticTable.tsx";

/**
 * Made once, so the tables get the same array at each drawing and EmbeddedTable need not cut it
 * again.
 */
const CUSTOMERS = makeCustomers(300);
const getItemKey = ({ customerId }: TrialCustomer) => customerId;

function useColumns(): ColumnDefinition<TrialCustomer>[] {
  const say = useSay();
  return [
    { id: "name", header: say("Name", "姓名", "Nama"), cell: TextCell, meta: { headerIconName: "customer" } },
    { id: "phone", header: say("Phone", "电话", "Telefon"), cell: TextCell },
    { id: "email", header: say("E-mail", "电子邮件", "E-mel"), cell: TextCell, size: 240 },
  ];
}

export const OfAReport = () => (
  <div style={{ height: 320 }}>
    <StandaloneTable tableId="trial-report" columns={useColumns()} data={CUSTOMERS} getItemKey={getItemKey} />
  </div>
);

export const InASection = () => (
  <EmbeddedTable
    tableId="trial-section"
    columns={useColumns()}
    data={CUSTOMERS}
    getItemKey={getItemKey}
    limit={3}
    enableRowSelection={false}
    disableVerticalScroll
  />
);

/**
 * StaticTable has no limit of its own, so the three records are cut here.
 */
export const ToRead = () => (
  <StaticTable columns={useColumns()} data={CUSTOMERS.slice(0, 3)} getItemKey={getItemKey} />
);

export const Empty = () => <StaticTable columns={useColumns()} data={[]} getItemKey={getItemKey} />;

export function InAForm() {
  const say = useSay();
  const form = useForm<{ variants: Variant[] }>({
    defaultValues: {
      variants: [
        {
          id: "short",
          name: say("Short hair", "短发", "Rambut pendek"),
          price: 45,
          minutes: 30,
          branch: "bangsar",
          online: true,
        },
        { id: "long", name: "" },
      ],
    },
    // Each row gets an entry, undefined where the name is filled in, so that an error keeps the
    // place of its row: the starting values give undefined, then an error, which listRowErrors
    // counts as row 2. An added row holds just an id, and its absent name counts as missing too.
    resolver: ({ variants }) => ({
      values: {},
      errors: {
        variants: variants.map(({ name }) =>
          name
            ? undefined
            : { name: { type: "required", message: say("Name is missing", "缺少名称", "Nama tiada") } },
        ),
      },
    }),
  });
  // Kept until say changes: the branch cell is a function written in place, and a new one at each
  // drawing would make its select start over.
  const columns = useMemo((): ColumnDefinition[] => {
    // The same list name as in the form's values and on the table below; the three have to agree.
    const meta = { isEditable: true, fieldArrayName: "variants" };
    const branches = ["bangsar", "subang"].map((value) => ({ value, label: value }));
    return [
      { id: "name", header: say("Name", "名称", "Nama"), cell: FormTextCell, meta },
      { id: "price", header: say("Price", "价格", "Harga"), cell: FormDecimalCell, meta },
      { id: "minutes", header: say("Minutes", "分钟", "Minit"), cell: FormNumberCell, meta },
      {
        id: "branch",
        header: say("Branch", "分店", "Cawangan"),
        cell: (context) => <FormSelectCell {...context} options={branches} />,
        meta,
      },
      { id: "online", header: say("Online", "线上", "Dalam talian"), cell: FormToggleCell, meta },
    ];
  }, [say]);
  return (
    <FormProvider {...form}>
      <FieldArrayTable
        fieldArrayName="variants"
        fullWidth
        displayAddRowButton
        displayRemoveRowColumn
        columns={columns}
      />
      <Button $size="small" onPress={() => void form.trigger()}>
        {say("Check", "检查", "Semak")}
      </Button>
    </FormProvider>
  );
}

interface Variant {
  id: string;
  name: string;
  /**
   * Optional from here on, because the second starting row has nothing but an id and a name.
   */
  price?: number;
  minutes?: number;
  branch?: string;
  online?: boolean;
}
