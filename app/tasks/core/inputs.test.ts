import { expect, test } from "vitest";
import type { TaskActionListItem } from "../../../model/tasks";
import { create } from "../../runtime/objects";
import { DS_TaskActionListItemRequiredInputItems, SUB_CreateActionRequiredInputHelper, valuesOf } from "./inputs";
import { ActionRequiredInputHelper, ActionRequiredInputItem, TaskView } from "./views";

const types = ["STRING", "DropDown", "CheckBox", "SearchUserInTolvik", "SearchUserInQuendor", " string"];

/** An action whose inputs come in another order than either of their numbers says. */
const action: TaskActionListItem = {
  ActionId: "approve",
  Text: "Approve",
  Color: "#000",
  __Index: 0,
  RequiredInputs: [3, 0, 5, 1, 4, 2].map((place) => ({
    Key: String(place),
    Text: "",
    _Type: types[place] ?? "",
    RootValue: "",
    CommentRequired: "",
    __Index: place,
    Order: -place,
    Items: [2, 1, 3].map((Sort) => ({ Key: String(Sort), Text: "", Sort })),
  })),
};

const inputs = { string: "string", dropdown: "dropdown", searchuserinquendor: "identity" } as const;

test.each([
  ["__Index", "0 string, 1 dropdown, 2 , 3 , 4 identity, 5 "],
  ["Order", "5 , 4 identity, 3 , 2 , 1 dropdown, 0 string"],
  [undefined, "3 , 0 string, 5 , 1 dropdown, 4 identity, 2 "],
] as const)("the inputs of an action have their kinds, and their order by %s", (inputOrder, made) => {
  const helper = SUB_CreateActionRequiredInputHelper({ inputs, inputOrder }, action, create(TaskView));
  expect(helper.Inputs.map(({ Key, InputType }) => `${Key} ${InputType}`).join(", ")).toBe(made);
  expect(helper.Inputs.map((input) => DS_TaskActionListItemRequiredInputItems(input).map(({ Key }) => Key))).toEqual(
    Array(6).fill(["1", "2", "3"]),
  );
});

test("a text that the user has hidden again by a choice is not sent", () => {
  const input = (values: Partial<ActionRequiredInputItem>) => create(ActionRequiredInputItem, values);
  const Inputs = [
    input({ Key: "comment", Value: "Too late", Visible: false }),
    input({ Key: "rules", Checkbox: true, Visible: false }),
    input({ Key: "person", Value: "1", DisplayValue: "Tolga Karaca" }),
  ];
  expect(valuesOf(create(ActionRequiredInputHelper, { Inputs }))).toEqual([
    { Key: "comment", RootValue: "", Value: "", Checkbox: false },
    { Key: "rules", RootValue: "", Value: "", Checkbox: true },
    { Key: "person", RootValue: "", Value: "1", Checkbox: false },
  ]);
});
