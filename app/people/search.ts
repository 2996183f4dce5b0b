/*
 * Supplies the people search with its state, its lookup and its tap action; each call for the
 * state creates a new view model.
 */
import type { Employee } from "../../model/people";
import { FacebookViewModel, searchByThreeLetters } from "../patterns/threeLetters";
import { create } from "../runtime/objects";
import { open } from "../runtime/stack";

export const DS_Facebook_FacebookViewModel = () => create(FacebookViewModel);

export const OCH_Facebook_Search = searchByThreeLetters;

export const ACT_Facebook_ShowDetails = (Employee: Employee) =>
  open("Kalto_Mobile.Facebook_Details", { Employee }, { title: cardTitle });

/**
 * Read only when a person is tapped, so its place below the function does no harm.
 */
export const cardTitle = ["Kişi Detayları", "Personal Details"] as const;
