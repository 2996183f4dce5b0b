import type { StyleBlocks } from "../blocks";

export const overview = {
  // Overview and detail pages
  backButton: {},
  detailItem: {},
  detailItemButton: {},
  detailItemFooter: {},
  detailItemFooterItem: {},
  detailItemIcon: {},
  detailItems: {},
  detailItemsPaddingContainer: {},
  detailItemSubTitle: {},
  detailItemTitle: {},
  FillerContainer: {},
  overviewCardContainer: {},
  overviewCardContainerLunch: {},
  overviewContent: {},
  overviewContentCard: {},
  overviewContentQuestion: {},
  overviewContentSurvey: {},
  overviewHeader: {},
  overviewHeaderQuestion: {},
  overviewNavigationBar: {},
  overviewPageTitle: {},
  overviewPageTitleContainer: {},
  tabContainer: {},
  tabContainerContent: {},
} satisfies Record<string, StyleBlocks>;
