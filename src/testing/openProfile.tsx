// For tests: the profile of a customer, as a member of the demo business sees it.
import { type NavigateFunction, Route, Routes, useNavigate } from "react-router";
import type { EvaluatedPermission } from "../core/permissions/EvaluatedPermission.ts";
import { CustomerDetailsLayout } from "../customers/pages/details/CustomerDetailsLayout.tsx";
import { CustomerDetailsPage } from "../customers/pages/details/CustomerDetailsPage.tsx";
import { drawInSalon } from "./drawInSalon.tsx";

/**
 * Opens a customer's profile in the demo business and lets the test move on to another customer
 * without drawing anew. The router lies inside `drawInSalon`, out of the test's reach, so a
 * component below it hands out its navigate function, which `open` then calls.
 */
const addressOf = (customerId: string) => `/customers/details/${customerId}`;

export async function openProfile(customerId: string, permission?: Partial<EvaluatedPermission>) {
  let navigate: NavigateFunction | undefined;
  // Without a permission the key is left out, and `drawInSalon` falls back to the owner's.
  const screen = await drawInSalon(
    <Pages
      handOver={(given) => {
        navigate = given;
      }}
    />,
    { ...(permission && { permission }), address: addressOf(customerId) },
  );
  /** Goes to another customer, as a link would. */
  const open = async (id: string) => void (await navigate?.(addressOf(id)));
  return { ...screen, open };
}

function Pages({ handOver }: { handOver: (navigate: NavigateFunction) => void }) {
  // Handed over at each drawing, so `open` uses the latest function. Addresses outside the profile
  // draw nothing.
  handOver(useNavigate());
  return (
    <Routes>
      <Route path="/customers/details/:id" element={<CustomerDetailsLayout />}>
        <Route index element={<CustomerDetailsPage />} />
      </Route>
      <Route path="*" element={null} />
    </Routes>
  );
}
