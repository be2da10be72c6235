import type { AccountService } from "../../contracts/services/AccountService.ts";
import { defineService } from "../defineService.ts";

export const accountService = defineService<AccountService>({
  "/initial": {
    post: ({ caller }) => ({ result: caller.member === undefined ? [] : [{ user: caller.member }] }),
  },
  "/session/logout": { post: () => {} },
});
