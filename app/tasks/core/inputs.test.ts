import { expect, test } from "vitest";
import { type TaskActionListItem, TaskView } from "../../../model/tasks";
import { create } from "../../runtime/objects";
import {
  commonInputs,
  DS_TaskActionListItemRequiredInputItems,
  DS_TaskActionRequiredInputs,
  inHouseInputs,
  SUB_CreateActionRequiredInputHelper,
} from "./inputs";

const types = ["STRING", "DropDown", "CheckBox", "SearchUserInTolvik", "SearchUserInQuendor", " string"];

/** An action whose inputs come in another order than either of their numbers says. */
const action: TaskActionListItem = {
  ...{ ActionId: "approve", Text: "Approve", Color: "#000", __Index: 0 },
  RequiredInputs: [3, 0, 5, 1, 4, 2].map((place) => ({
    ...{ Key: String(place), Text: "", _Type: types[place] ?? "", RootValue: "", CommentRequired: "" },
    ...{ __Index: place, Order: -place },
    Items: [2, 1, 3].map((Sort) => ({ Key: String(Sort), Text: "", Sort })),
  })),
};

test.each([
  ["most systems", commonInputs, "0 string, 1 dropdown, 2 , 3 , 4 identity, 5 "],
  ["in-house systems", inHouseInputs, "5 , 4 , 3 identity, 2 checkbox, 1 dropdown, 0 string"],
])("%s: the inputs of an action have their kinds and their order", (_, settings, made) => {
  const helper = SUB_CreateActionRequiredInputHelper(settings, action, create(TaskView));
  expect(helper.Inputs.map(({ Key, InputType }) => `${Key} ${InputType}`).join(", ")).toBe(made);
  const shown = DS_TaskActionRequiredInputs(helper);
  expect(shown.map(({ Key }) => Key).join("")).toBe("012345");
  expect(shown.map((input) => DS_TaskActionListItemRequiredInputItems(input).map(({ Key }) => Key))).toEqual(
    Array(6).fill(["1", "2", "3"]),
  );
});
