import "./announcementPages";
import "./campaignPages";
