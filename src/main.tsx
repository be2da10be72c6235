import "./design-system/base.css";
import { QueryClientProvider } from "@tanstack/react-query";
import { StrictMode, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { appQueryClient } from "./core/cache/appQueryClient.ts";
import { keepServerCopy } from "./core/cache/keepServerCopy.ts";
import { startTexts } from "./core/texts/startTexts.ts";
import { FullPageLoader } from "./design-system/loader/FullPageLoader.tsx";
import { TessaroGlobalStyles } from "./design-system/tokens/TessaroGlobalStyles.ts";
import { FrontPage } from "./shell/FrontPage.tsx";

keepServerCopy(appQueryClient);
void startTexts();

const root = document.getElementById("root");
if (root === null) throw new Error("The page has no root element");

createRoot(root).render(
  <StrictMode>
    <QueryClientProvider client={appQueryClient}>
      <TessaroGlobalStyles />
      <Suspense fallback={<FullPageLoader />}>
        <FrontPage />
      </Suspense>
    </QueryClientProvider>
  </StrictMode>,
);
