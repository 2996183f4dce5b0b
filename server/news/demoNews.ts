/*
 * Fills the demo company's news from the two tables below, `announcements` and `campaigns`.
 * `common` turns a story into the fields both kinds share, and each loop adds its own: a film for
 * an announcement, likes for a campaign. A story's place in its table decides its dates, so the
 * order of the rows is data too. An item is inserted first, because its film, its likes and the
 * message about it all refer to the stored item.
 */
import { newId } from "../../model/id";
import { Announcement, Campaign, type CampaignCategory } from "../../model/news";
import type { Company } from "../company/demoCompany";
import { seedNewsMessage } from "../company/demoMessages";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import film from "./assemblyLine.mp4?inline";
import { pictures } from "./demoPictures";
import { CampaignLike } from "./news";

/** What the demo company's newsroom has published, newest first. */
export function seedNews(db: Db, company: Company): void {
  // `day` and `past` both take an offset in days, where a negative number lies before the day the
  // company counts from. The whole `company` is still needed further down, for the messages.
  const { day, past, people } = company;
  // Builds what both kinds of news have in common. `delta` in server/news.ts sends only items that
  // are Published and have both a start and an end, so these three must be set or no phone gets
  // the story. It recognises an item by `_GUID` and compares `_changedDate` to find updates. The
  // picture is SVG text turned into bare base64, without a data: prefix. An empty link makes
  // `HasRedirectionLink` false.
  const common = (title: Pair, text: Pair, picture: string, start: number, end: number, link = "") => ({
    _GUID: newId(),
    _changedDate: past(start, 8),
    MessageGUID: newId(),
    TitleTr: title[0],
    TitleEng: title[1],
    TextTr: text[0],
    TextEng: text[1],
    NotificationTextTr: title[0],
    NotificationTextEng: title[1],
    StartDate: past(start, 8),
    EndDate: day(end, 18),
    Status: "Published" as const,
    IsMultiLang: true,
    ImageBase64: Buffer.from(picture).toString("base64"),
    HasRedirectionLink: !!link,
    RedirectionLink: link,
  });
  // The `film` taken from the story hides the imported one of the same name inside this callback.
  // So only a story that names a film gets one, not each of them.
  announcements.forEach(({ picture, title, text, link, film }, index) => {
    // Three days lie between the starts, and each older story ends a day earlier. Story 0 runs
    // from 0 to 40, story 1 from -3 to 39, and the twelfth, at index 11, from -33 to 29. None of
    // them is over when the data is seeded.
    const item = db.insert(Announcement, common(title, text, pictures[picture], -index * 3, 40 - index, link));
    const { id } = item;
    // Only the newest story gets a message. This must stay above the return below: the first story
    // has no film and would leave the callback before its message was made.
    if (!index) seedNewsMessage(db, company, item, 0);
    // Ends the work on this story only; `forEach` goes on with the next.
    if (!film) return;
    // A data: address has a header, a comma and then the content. Base64 itself contains no comma,
    // so the second part is the whole film. Without a comma the fallback would write an empty file
    // instead of throwing.
    db.writeFile(Announcement, id, Buffer.from(film.split(",")[1] ?? "", "base64"));
    // The link contains the id that the insert gave the item, so it cannot be part of the insert.
    // It names the same class and id under which the file was just written. Setting `HasVideo`
    // after the file is there means that no item announces a film before it is stored.
    db.update(Announcement, id, { HasVideo: true, VideoLink: `/api/file/${Announcement.stored.name}/${id}` });
  });
  // Works like the loop above, but older campaigns run longer instead of shorter, and each gets
  // its likes along the way.
  campaigns.forEach(({ picture, category, title, text, link }, index) => {
    // Campaign 0 runs from 0 to 30, campaign 1 from -4 to 35, and the twelfth, at index 11, from
    // -44 to 85. The result is kept in a variable because `ContentDate` below reuses its date; a
    // second call of `common` would create new ids.
    const values = common(title, text, pictures[picture], -index * 4, 30 + index * 5, link);
    // Picks the fans by arithmetic instead of chance, so the same people and campaigns give the
    // same likes each time. People with an `Employee_Account` are left out and start without likes
    // of their own. As 7 and 11 share no factor, eleven places in a row give each remainder from 0
    // to 10 once. The limit falls from 8 to 3 over six campaigns and then starts again. For
    // campaign 0, place 1 gives 7 and is a fan, while place 3 gives 21 % 11 = 10 and is not.
    const fans = people.filter(
      ({ Employee_Account }, place) => !Employee_Account && (place * 7 + index * 5) % 11 < 8 - (index % 6),
    );
    // `NumberOfLikes` repeats what the `CampaignLike` rows below say, so both must come from the
    // same `fans`. That is why the fans are chosen before the insert. `RowNumber` counts from 1,
    // in the order of the table.
    const item = db.insert(Campaign, {
      ...values,
      ContentDate: values._changedDate,
      Category: category,
      RowNumber: index + 1,
      NumberOfLikes: fans.length,
    });
    // One row for each fan, linking the campaign's id with the person's. `fans` is a filtered copy
    // of `people`, so nobody likes a campaign twice unless they stand in `people` twice.
    for (const fan of fans) db.insert(CampaignLike, { CampaignLike_Campaign: item.id, CampaignLike_Employee: fan.id });
    // As with the announcements, only the first row of the table gets a message. No return stands
    // in the way here, so it can come last.
    if (!index) seedNewsMessage(db, company, item, 4);
  });
}

/**
 * One row of either table, before it has dates or ids. Those come from its position, through
 * `common`.
 */
interface Story {
  /**
   * Tied to the keys of `pictures`: a story with a misspelt or removed picture does not compile,
   * and would otherwise have nothing to turn into base64.
   */
  picture: keyof typeof pictures;
  /**
   * Turkish comes first and English second, here and in `text`. `common` reads them by position,
   * so a swapped pair compiles and shows each language in the place of the other. The title also
   * becomes the notification text and has to make sense on its own.
   */
  title: Pair;
  /**
   * A blank line, written as two line breaks, separates the paragraphs. Both languages should tell
   * the same facts, as a reader gets one or the other.
   */
  text: Pair;
  /**
   * When it is left out, the default of `common` steps in: an empty link, and no redirection.
   */
  link?: string;
  /** A data: address. */
  film?: string;
}

/**
 * Newest first: the loop gives the row at index n a start 3n days back. A story added at the top
 * therefore moves the others back by three days and takes over the message from the one that was
 * first. With the end at 40 - n, a row beyond index 40 would be over from the start. The row with
 * `film` uses the imported video; since the return in the loop depends on that field, the other
 * rows simply leave it out.
 */
const announcements: Story[] = [
  {
    picture: "cafeteria",
    title: ["Gebze'nin yeni yemekhanesi açıldı", "Gebze has a new cafeteria"],
    text: [
      "Altı ay süren yenileme bitti: Gebze Fabrika'nın yemekhanesi artık 420 kişilik, gün ışığı alan bir salon.\n\nAçık mutfakta her gün üç ana yemek, bir vegan tabak ve taze salata var. Gece vardiyası için sıcak yemek servisi 02.30'a kadar uzatıldı.\n\nİlk hafta boyunca tatlılar bizden. Afiyet olsun!",
      "Six months of work are done: the cafeteria of the Gebze plant is now a bright hall with 420 seats.\n\nThe open kitchen serves three main dishes, a vegan plate and fresh salad every day. For the night shift, hot meals are served until 2:30 a.m.\n\nDesserts are on us for the whole first week. Enjoy!",
    ],
  },
  {
    picture: "conveyor",
    film,
    title: ["Montaj hattında bir gün", "A day on the assembly line"],
    text: [
      "Bir gövde, 38 istasyon, 54 dakika. Montaj ekibi Gebze'deki hattı sizin için kısa bir filmde anlattı.\n\nHattı yerinde görmek isteyen ofis çalışanları her ayın ilk perşembesi fabrika turuna katılabilir. Kayıt için ekip yöneticinize haber vermeniz yeterli.",
      "One body, 38 stations, 54 minutes. The assembly team shows you the line in Gebze in a short film.\n\nOffice colleagues who want to see it for themselves can join the plant tour on the first Thursday of every month. Just tell your team manager.",
    ],
  },
  {
    picture: "shuttle",
    title: ["Servis güzergâhları yenileniyor", "New shuttle routes"],
    text: [
      "Anketimize katılan 1.140 kişinin önerileriyle servis güzergâhlarını yeniden çizdik. Ortalama yolculuk süresi 11 dakika kısalıyor.\n\nAnadolu Yakası'na iki, Nilüfer'e bir yeni hat ekleniyor. Yeni saatler önümüzdeki pazartesi başlıyor; durağınızı aşağıdaki bağlantıdan kontrol edebilirsiniz.",
      "Using the suggestions of the 1,140 people who took our survey, we have redrawn the shuttle routes. The average ride gets 11 minutes shorter.\n\nThere are two new lines on the Asian side of Istanbul and one to Nilüfer. The new timetable starts next Monday; follow the link below to check your stop.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "run",
    title: ["Kalto Koşusu için kayıtlar başladı", "Sign up for the Kalto Run"],
    text: [
      "Bu yıl 5 ve 10 kilometrelik iki parkurda, sahil boyunca koşuyoruz. Yürümek isteyenler için 3 kilometrelik bir aile parkuru da var.\n\nHer katılımcı adına bir fidan dikiyoruz; geçen yıl 2.300 fidanla küçük bir orman olduk. Tişört bedeninizi kayıt sırasında seçmeyi unutmayın.",
      "This year we run along the coast, on courses of 5 and 10 kilometers. There is also a 3-kilometer family course for those who would rather walk.\n\nWe plant a tree for everyone who takes part; last year's 2,300 saplings made a small forest. Remember to choose your T-shirt size when you sign up.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "health",
    title: ["Sağlık günleri: ücretsiz kontroller", "Health days: free check-ups"],
    text: [
      "İş yeri hekimlerimiz bu ay bütün yerleşkelerde göz, tansiyon ve kan şekeri kontrolü yapıyor. Kontroller on dakika sürüyor ve mesai saatlerine sayılıyor.\n\nRandevu gerekmez: vardiyanızdan önce veya sonra revire uğramanız yeterli. Sonuçları yalnızca siz ve hekiminiz görür.",
      "This month our company doctors check eyes, blood pressure and blood sugar at every campus. A check takes ten minutes and counts as working time.\n\nNo appointment needed: just drop by the infirmary before or after your shift. Only you and your doctor see the results.",
    ],
  },
  {
    picture: "solar",
    title: ["Bursa'nın çatısı artık elektrik üretiyor", "Bursa's roof now generates electricity"],
    text: [
      "Bursa Fabrika'nın çatısındaki 6.800 güneş paneli devreye girdi. Güneşli bir günde boyahanenin bütün elektriğini kendimiz üretiyoruz.\n\nBöylece yılda yaklaşık 3.100 ton daha az karbon salacağız. Sırada Gebze var: kurulum sonbaharda başlıyor.",
      "The 6,800 solar panels on the roof of the Bursa plant are running. On a sunny day we generate all the electricity for the paint shop ourselves.\n\nThis saves about 3,100 tons of carbon a year. Gebze is next: installation starts in the fall.",
    ],
  },
  {
    picture: "idea",
    title: ["Yılın önerisi boyahaneden geldi", "The idea of the year comes from the paint shop"],
    text: [
      "Boya operatörü Songül Ateş'in önerisi basit: askı kancalarını ters çevirmek. Sonuç: her vardiyada 40 dakika ve yılda 12 ton daha az boya.\n\nBu yıl 867 öneri geldi, 312'si hayata geçti. Sizin de aklınızda bir fikir varsa ekip yöneticinizle paylaşın; her uygulanan öneri ödüllendiriliyor.",
      "The idea of paint operator Songül Ateş is simple: turn the hooks around. The result: 40 minutes saved in every shift, and 12 tons less paint a year.\n\nOf this year's 867 ideas, 312 have been put into practice. If you have one too, share it with your team manager; every idea that we put to use is rewarded.",
    ],
  },
  {
    picture: "mentor",
    title: ["Mentorluk programının yeni dönemi", "A new season of mentoring"],
    text: [
      "Altı ay boyunca ayda bir saat: deneyimli bir meslektaşınızla buluşun, işinizi ve hedeflerinizi konuşun.\n\nGeçen dönem katılanların yüzde 92'si programı arkadaşlarına öneriyor. Başvurular ay sonuna kadar açık; eşleştirmeyi İnsan Kaynakları yapıyor.",
      "One hour a month for six months: meet an experienced colleague and talk about your work and where you want to go.\n\nOf last season's participants, 92 percent recommend the program. You can apply until the end of the month; Human Resources finds your match.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "safety",
    title: ["İş güvenliği haftası", "Safety week"],
    text: [
      "Bu hafta her vardiya beş dakikalık bir güvenlik sohbetiyle başlıyor. Konumuz: ramak kala olayları. Küçük bir uyarı, büyük bir kazayı önler.\n\nGebze montaj hattı 500 günü kazasız geride bıraktı. Emeği geçen herkese teşekkürler!",
      "This week every shift starts with a five-minute talk about safety. The topic: near misses. A small warning can prevent a big accident.\n\nThe assembly line in Gebze has just passed 500 days without an accident. Thank you to everyone who makes this possible!",
    ],
  },
  {
    picture: "family",
    title: ["Çocuğumla işteyim günü", "Bring your child to work"],
    text: [
      "Anne babalar ne iş yapıyor? 7-14 yaş arası çocuklarınız bir cumartesi günü ofisimizi ve fabrikamızı keşfediyor.\n\nRobot atölyesi, forklift simülatörü ve tabii ki dondurma var. Kontenjan her yerleşkede 60 çocukla sınırlı.",
      "What do Mom and Dad do all day? On a Saturday, children aged 7 to 14 discover our offices and plants.\n\nThere is a robot workshop, a forklift simulator and of course ice cream. Each campus has room for 60 children.",
    ],
  },
  {
    picture: "award",
    title: ["İzmir Ar-Ge Merkezi'ne tasarım ödülü", "Design award for our Izmir R&D Center"],
    text: [
      "Ekibimizin geliştirdiği hafif taşıyıcı kasa, sürdürülebilir tasarım dalında birinci oldu. Kasa yüzde 70 geri dönüştürülmüş malzemeden yapılıyor ve üçte bir daha hafif.\n\nİlk ürünler yaz başında müşterilerimize ulaşacak. Tebrikler İzmir!",
      "The light transport crate developed by our team took first place for sustainable design. It is made of 70 percent recycled material and weighs a third less.\n\nThe first crates reach our customers in early summer. Congratulations, Izmir!",
    ],
  },
  {
    picture: "phone",
    title: ["KALTO+ ile işler cebinizde", "KALTO+ puts work in your pocket"],
    text: [
      "Bordro, izin, servis, yemek menüsü ve onaylarınız artık tek uygulamada. Ana sayfadaki hızlı erişim alanını kendinize göre düzenleyebilirsiniz.\n\nEksik bulduğunuz ya da beğendiğiniz ne varsa bize yazın; her ay en çok istenen üç konuyu ele alıyoruz.",
      "Payslips, leave, shuttles, the menu and your approvals are now in one app. You can arrange the quick access on the home page the way you like.\n\nTell us what you miss and what you like; every month we take up the three most wanted topics.",
    ],
  },
];

/**
 * The position sets more here than in the table above: the start, four days apart, the end, the
 * `RowNumber` and the share of people who like it. A row put in between therefore changes the
 * likes of the campaigns after it. `category` must be one of `CampaignCategory`, letter for
 * letter. The type would accept a `film` too, but the loop over campaigns does not read it.
 */
const campaigns: (Story & { category: CampaignCategory })[] = [
  {
    picture: "fuel",
    category: "Fuel",
    title: ["Akaryakıtta litre başına indirim", "Money off every liter of fuel"],
    text: [
      "Anlaşmalı istasyonlarda personel kartınızı gösterin, litre başına indirimi hemen kullanın. İndirim dizel, benzin ve otogazda geçerli.\n\nAyda 200 litreye kadar, aile üyelerinizin araçları için de kullanabilirsiniz.",
      "Show your staff card at our partner stations and get money off every liter right away: diesel, gasoline and LPG.\n\nThe offer covers up to 200 liters a month, and your family's cars too.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "shoes",
    category: "Shopping",
    title: ["Spor ayakkabıda %30 indirim", "30% off sports shoes"],
    text: [
      "Koşuya hazırlananlara: anlaşmalı mağazalarda bütün spor ayakkabılarında %30 indirim. Kasada iş e-postanıza gelen kodu söylemeniz yeterli.\n\nİndirim, sezon fiyatlarının üzerine eklenir.",
      "Getting ready for the run? Partner stores take 30% off all sports shoes. Just give the code you get by e-mail at the checkout.\n\nThe discount comes on top of seasonal prices.",
    ],
  },
  {
    picture: "tourism",
    category: "Tourism",
    title: ["Erken rezervasyonda Ege tatili", "Book early for the Aegean"],
    text: [
      "Ayvalık'tan Datça'ya kırk butik otelde erken rezervasyona %25 indirim. 12 yaşına kadar bir çocuk ücretsiz.\n\nÖdemeyi altı taksitte yapabilirsiniz. Girişten üç gün öncesine kadar iptal ücretsiz.",
      "25% off early bookings at forty small hotels from Ayvalık to Datça. One child up to the age of 12 stays free.\n\nPay in six installments. You can cancel free of charge until three days before you arrive.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "language",
    category: "Education",
    title: ["Yabancı dil kurslarında yarı fiyat", "Language courses at half price"],
    text: [
      "İngilizce, Almanca ve İspanyolca çevrim içi kurslar Kalto çalışanlarına yarı fiyatına. Akşam ve hafta sonu grupları var; vardiyalı çalışanlar dersleri sonradan da izleyebilir.\n\nSeviye belirleme sınavı ücretsiz.",
      "Online courses in English, German and Spanish are half price for people at Kalto. There are evening and weekend groups; shift workers can watch the lessons later.\n\nThe placement test is free.",
    ],
  },
  {
    picture: "cinema",
    category: "Entertainment",
    title: ["Sinemada ikinci bilet bizden", "Your second movie ticket is on us"],
    text: [
      "Pazartesiden perşembeye her seansta bir bilet alana ikincisi hediye. Patlamış mısırı paylaşmak size kalmış.\n\nKod, KALTO+ hesabınıza tanımlı telefon numarasıyla çalışır; haftada bir kez kullanılabilir.",
      "Buy one ticket and get the second free, Monday to Thursday, any show. Sharing the popcorn is up to you.\n\nThe code works with the phone number of your KALTO+ account, once a week.",
    ],
  },
  {
    picture: "headphones",
    category: "Electroincs",
    title: ["Kulaklık ve tablette personel fiyatı", "Staff prices for headphones and tablets"],
    text: [
      "Seçili kulaklık, tablet ve akıllı saatlerde %20'ye varan indirim ve 12 taksit. Siparişler iki gün içinde iş yerinize gelir, kargo ücretsiz.",
      "Up to 20% off selected headphones, tablets and smart watches, in 12 installments. Orders reach your workplace within two days, free of charge.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "tyres",
    category: "Automotive",
    title: ["Lastik değişimi ve bakım kampanyası", "Tire change and service"],
    text: [
      "Dört lastik alana değişim, balans ve altı ay saklama ücretsiz. Periyodik bakımda işçilik %40 indirimli.\n\nAnlaşmalı servisler Gebze ve Bursa yerleşkelerine beş dakika uzaklıkta; aracınızı vardiya boyunca bırakabilirsiniz.",
      "Buy four tires and get fitting, balancing and six months of storage free. Labor costs 40% less on regular services.\n\nOur partner garages are five minutes from the Gebze and Bursa sites; leave your car there during your shift.",
    ],
  },
  {
    picture: "dentist",
    category: "Health",
    title: ["Diş sağlığında aile paketi", "Dental care for the family"],
    text: [
      "Muayene ve diş taşı temizliği size ve üç yakınınıza ücretsiz. Diğer tedavilerde %25 indirim uygulanır.\n\nBeş ildeki 60 klinikten birini seçin, randevuyu telefonla alın.",
      "Check-up and cleaning are free for you and three of your family. Other treatments cost 25% less.\n\nChoose one of 60 clinics in five cities and book by phone.",
    ],
  },
  {
    picture: "books",
    category: "Shopping",
    title: ["Üç kitap al, ikisini öde", "Three books for the price of two"],
    text: [
      "Roman, çocuk kitabı, ders kitabı: sepetinizdeki en uygun fiyatlı kitap bizden. Çevrim içi siparişlerde personel e-postanızla giriş yapın.",
      "Novels, children's books, textbooks: the cheapest book in your cart is on us. Sign in with your work e-mail when you order online.",
    ],
  },
  {
    picture: "gym",
    category: "Health",
    title: ["Spor salonuna ilk ay ücretsiz", "First month at the gym free"],
    text: [
      "120 salonda geçerli üyeliğin ilk ayı bizden, sonraki aylar %35 indirimli. Dilediğiniz zaman dondurabilirsiniz.\n\nGece vardiyası için 24 saat açık salonlar listede işaretli.",
      "The first month of a membership for 120 gyms is on us, later months cost 35% less. You can pause it whenever you like.\n\nGyms that are open around the clock are marked in the list, for those on night shifts.",
    ],
    link: "https://www.example.com/",
  },
  {
    picture: "concert",
    category: "Entertainment",
    title: ["Açık hava konserlerinde öncelikli bilet", "First pick of open-air concert tickets"],
    text: [
      "Yaz konserlerinin biletleri genel satıştan iki gün önce Kalto çalışanlarına açılıyor. Kişi başı dört bilet alabilirsiniz.",
      "Tickets for the summer concerts are on sale for people at Kalto two days before everyone else. You can buy four each.",
    ],
  },
  {
    picture: "charging",
    category: "Automotive",
    title: ["Elektrikli araçlara ücretsiz şarj", "Free charging for electric cars"],
    text: [
      "Yerleşkelerimizdeki 48 şarj noktası mesai saatlerinde ücretsiz. Anlaşmalı istasyonlarda ise birim fiyat %15 indirimli.",
      "The 48 charging points at our campuses are free during working hours. At partner stations you pay 15% less.",
    ],
  },
];
