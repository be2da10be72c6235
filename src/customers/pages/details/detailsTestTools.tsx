// For tests: the profile of a customer, as a member of the demo business sees it.
import { Route, Routes } from "react-router";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { drawInSalon } from "../../widgets/form/widgetTestTools.tsx";
import { CustomerDetailsLayout } from "./CustomerDetailsLayout.tsx";
import { CustomerDetailsPage } from "./CustomerDetailsPage.tsx";

export const openProfile = (customerId: string, permission?: Partial<EvaluatedPermission>) =>
  drawInSalon(
    <Routes>
      <Route path="/customers/details/:id" element={<CustomerDetailsLayout />}>
        <Route index element={<CustomerDetailsPage />} />
      </Route>
      <Route path="*" element={null} />
    </Routes>,
    { ...(permission && { permission }), address: `/customers/details/${customerId}` },
  );
