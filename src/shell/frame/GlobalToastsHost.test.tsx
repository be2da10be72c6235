/*
 * Puts up three messages from a small page and follows them through two navigations, one that
 * changes only the query and one that changes the path. GlobalToastsHost compares pathnames, so
 * only the second clears anything.
 */
import { useNavigate } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { GlobalToastsHost } from "./GlobalToastsHost.tsx";
import { useGlobalToasts } from "./useGlobalToasts.ts";

beforeEach(() => page.viewport(1280, 800));

function Page() {
  const navigate = useNavigate();
  const { addToast } = useGlobalToasts();
  const tell = (title: string, options = {}) =>
    addToast({ toastId: title, title, hideClose: true, ...options });
  return (
    <>
      <button
        type="button"
        onClick={() => {
          tell("Saved", { dismissOnRouteChange: false });
          tell("Copied");
          // An option that is present but undefined must count like an absent one: this message
          // goes with its page, as "Copied" does.
          tell("Printed", { dismissOnRouteChange: undefined });
        }}
      >
        Work
      </button>
      <button type="button" onClick={() => void navigate("?tab=2")}>
        Tab
      </button>
      <button type="button" onClick={() => void navigate("/team")}>
        Leave
      </button>
    </>
  );
}

test("messages go with their page, unless they are to outlive it", async () => {
  const { getByRole } = await drawMenu(
    <>
      <Page />
      <GlobalToastsHost />
    </>,
    OWNER,
  );
  const listToasts = () =>
    getByRole("alert")
      .elements()
      .map(({ textContent }) => textContent);
  await getByRole("button", { name: "Work" }).click();
  await getByRole("button", { name: "Tab" }).click();
  // All three outlive the step to ?tab=2, because the pathname is still the same.
  await expect.poll(listToasts).toHaveLength(3);
  await getByRole("button", { name: "Leave" }).click();
  await expect.poll(listToasts).toEqual(["Saved"]);
});
