/*
 * Sets out the number fields in two groups: their looks with ordinary values, and their states,
 * such as empty, invalid and disabled. Most examples start from defaultValue and have no owner;
 * the one with the negative stock is held in state here. Labels go through say in three languages.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { BigNumberField } from "./BigNumberField.tsx";
import { NumberField } from "./NumberField.tsx";
import { SmallNumberField } from "./SmallNumberField.tsx";
import { SmallStepperNumberField } from "./SmallStepperNumberField.tsx";
import { StepperNumberField } from "./StepperNumberField.tsx";
import { TableCellNumberField } from "./TableCellNumberField.tsx";
import { TableCellStepperNumberField } from "./TableCellStepperNumberField.tsx";

/**
 * Goes from the big field for a single figure down to those for table cells, with one set of
 * labels for price and quantity. The quantity stepper starts at 3, its upper limit.
 */
export function Looks() {
  const say = useSay();
  const price = say("Price", "价格", "Harga");
  const quantity = say("Quantity", "数量", "Kuantiti");
  // The last row has a fixed height because the cell fields fill the room they are given. They
  // have no visible label, so each gets an aria-label.
  return (
    <Stack style={{ maxWidth: 400 }}>
      <BigNumberField
        label={say("Amount to pay", "应付金额", "Amaun perlu dibayar")}
        currency="myr"
        defaultValue={250}
      />
      <NumberField
        label={price}
        labelEmoji="💈"
        optional
        currency="myr"
        shadowTextBack={say("per hour", "每小时", "sejam")}
        rightAlligned
        defaultValue={80}
        description={say("Tax is included.", "含税。", "Termasuk cukai.")}
      />
      <StepperNumberField label={quantity} minValue={1} maxValue={3} defaultValue={3} />
      <Stack $direction="horizontal" $size="S_100">
        <SmallNumberField label={price} currency="myr" defaultValue={12.5} />
        <SmallStepperNumberField label={quantity} minValue={0} defaultValue={1} />
      </Stack>
      <Stack $direction="horizontal" $size="S_0" style={{ height: 44 }}>
        <TableCellNumberField aria-label={price} defaultValue={80} />
        <TableCellStepperNumberField aria-label={quantity} defaultValue={2} />
      </Stack>
    </Stack>
  );
}

/**
 * The same label throughout, so that only the state differs from one example to the next. The
 * disabled stepper can have a value without onChange, as nobody changes it.
 */
export function States() {
  const say = useSay();
  const label = say("Stock", "库存", "Stok");
  // Starts below the field's minValue of 0, to show a number that the owner passes in although it
  // could not be entered. Changes are written back here, but the error message is fixed and stays.
  const [stock, setStock] = useState(-2);
  return (
    <Stack style={{ maxWidth: 400 }}>
      <NumberField label={label} placeholder="0" />
      <NumberField
        label={label}
        value={stock}
        onChange={setStock}
        minValue={0}
        errorMessage={say(
          "There cannot be fewer than none.",
          "不能少于零。",
          "Tidak boleh kurang daripada sifar.",
        )}
      />
      <StepperNumberField label={label} value={5} isDisabled />
      <TableCellStepperNumberField aria-label={label} defaultValue={2} errorMessage="!" />
    </Stack>
  );
}
