namespace Worbix.Dictionaries;

/// <summary>Words that the lists lack, and, behind a minus, what no player takes for a word of the language.</summary>
internal static class Corrections
{
    private static readonly Dictionary<Language, string> Changes = new()
    {
        [Language.English] = "EBOOK EBOOKS SUDOKU SUDOKUS AW EW ERM HEH ICK LOL TUX KOI KOIS CHAI CHAIS UDON UDONS GOUDA GOUDAS MATCHA "
            + "RASTA RASTAS SENSEI SENSEIS TOASTIE TOASTIES ZUMBA",
        [Language.Norwegian] = "APP APPEN APPER APPENE SELFIE SELFIEN SELFIER SELFIENE INTERNETT DROPP HÆ OK "
            + "GA BA MI DI TY ÅT ØM ØV ØS ØH HM BÆ NAM UPS JEPP HADET TV SMS BH KJE DOP TISS DRIT TYGG TIGG FUKT KLON KLONEN EKS EKSEN EKSER "
            + "FAN FANKLUBB GIF MEME PUNK RODEO SAUNA SAUNAEN KEBAB SUSHI SUSHIEN TAPAS PESTO TOFU ISTE ISTEEN KOLLASJ ØYEVIPPE PENAL KAFFI HMM",
        [Language.Dutch] = "OK PASEN AU AUW TV WC BH SMS GSM MEME TOFU SIRE HMM -THE -ODD -GREY -HOUR -NOIR -VITAE -SAPIENS -TERRIBLE -FICTION -BURNETI -OKT -SEP",
        [Language.Danish] = "OK GØ ÅD ÅG ØM ØS ØD YD AK IH HM NAM TV SMS BH GIF BIO BIOEN GAGA VUPTI TRALALA LO BASTA HMM",
        [Language.Swedish] = "OK SMS HM TV BH NÅRA COLA COLAN TACO MAJO MAJON MINI MEGA STUNT GIF MEME GAMER MU VOV",
        [Language.German] = "APP APPS HEY WOW AHA TJA NEE AUA OJE JUHU SORRY JUNGS MAMI MAMIS RAUF RUEBER MEGA DATE DATES KARMA SHIRT SHIRTS "
            + "BURGER BURGERN BURGERS BEEILUNG DEINS IHRS UNSERS EUERS OMI OMIS OPI OPIS MAYO KIWI KIWIS ORCA ORCAS BIKE BIKES GYM JASMIN "
            + "DEO DEOS BIO NIX UFO UFOS SAX MUH WAU ZEN FETA EMAIL EMAILS SUMO FUN GAY SPA SPAS ABC PAD PADS TAB TABS HOODIE HOODIES "
            + "PILATES YAK YAKS OK NAJA BINGO POPCORN SAKE SAKES TUSSI TUSSIS UBOOT UBOOTS UBOOTE UBOOTEN UBAHN UBAHNEN SCOTCH MARTINI MARTINIS "
            + "WHISKEY WHISKEYS COP COPS TRUCK TRUCKS COLLEGE COLLEGES DOC DOCS BLA HMM MHM PST PSST WEICHEI WEICHEIER DREHORT DREHORTE "
            + "STOP METAL MAKEUP RAPTOR RAPTOREN DUCK BEHALT UEBERLEG "
            + "LEB KENN LERN SORG KAEMPF LIEG FOLG MELD LOES JAG NUTZ RENN HOFF STIMM SPUER TRENN DIEN SCHNAPP RIECH UEB SPAR HAK PRUEF RUH "
            + "SCHIEB HEB BEISS DUSCH HEUL TAUCH RAS BLAS LEHR KOTZ KRIECH HEX SINK PFLEG LOCK LENK SPINN DROH FREU LUEG RUECK FIND LAD "
            + "HAENG SCHAETZ SCHUETZ NIES NAEH SAEG FRIER BELL BOHR MELK NICK NASCH HACK SCHAEL PFLUECK PFLUEG BRUELL BRUMM GRUNZ BEKOMM "
            + "VERLIER BEZAHL BENUTZ ERLEDIG BESORG ENTKOMM VERFOLG RISKIER BEFREI BERUHIG GENIESS VERLANG BERUEHR REAGIER VERMEID RUINIER "
            + "STUDIER ENTDECK BEMERK BESTRAF UMARM BEFOLG BEFRAG GEHORCH REPARIER KOPIER RASIER GRATULIER SPEI BEUG BEREU LAUSCH STAUN "
            + "HUEPF STOPF RUPF STAMPF SAUG LUTSCH PICK SCHMUECK PFLANZ GLAENZ BEIZ RITZ FLIESS SCHLIESS HINK STINK EIL FAUCH "
            + "LEMUR LEMUREN ALPAKA ALPAKAS SEEHUND SEEHUNDS SEEHUNDE SEEHUNDEN KABELJAU KABELJAUS KABELJAUE -KARIBIK -SPE -CUM",
        [Language.Spanish] = "VAMONOS APP APPS EMU EMUS GATITA GATITAS GATITO GATITOS GECO GECOS KIWI KIWIS KOALA KOALAS LEMUR LEMURES SELFI SELFIS STOP "
            + "SUSHI YOGA SURF PICNIC FANS MINI EMAIL EMAILS JET JETS JUDO",
        [Language.French] = "DIX BAR BARS BIT BITS COLA COLAS EPI ERG ERGS MAS PAPI PAPIS",
        [Language.BrazilianPortuguese] = "HEIN SALA SALAS SALAME SALAMES CHEF CHEFS COALA COALAS CUTIA CUTIAS GAIO GAIOS JASMIM JASMINS JIBOIA JIBOIAS "
            + "JILO JILOS KIWI KIWIS QUATI QUATIS SAGUI SAGUIS SELFIE SELFIES "
            + "RENA RENAS SELIM SELINS TIPOIA TIPOIAS LIMO LIMOS RAP RAPS VODKA TOUR",
        [Language.Italian] = "MAI APP BOH OK SIM "
            + "TV SMS UH OPS OPLA OIME TAPAS MEME GIF GAMER TERMOS AMAMI AMALO USALO TIRALA APRITI SALTALO STORTI STORTE RINATE RECISA "
            + "RECISE RECISI DERISA DERISE CORROSA CORROSE SMOSSA SMOSSE BAU BUM TOC MUU BEE DIN DAN ETCIU",
        [Language.Russian] = "ГОСПОДИ СЕЛФИ "
            + "СЭНДВИЧ СЭНДВИЧА СЭНДВИЧУ СЭНДВИЧЕМ СЭНДВИЧЕ СЭНДВИЧИ СЭНДВИЧЕЙ СЭНДВИЧАМ СЭНДВИЧАМИ СЭНДВИЧАХ "
            + "СМАЙЛИК СМАЙЛИКА СМАЙЛИКУ СМАЙЛИКОМ СМАЙЛИКЕ СМАЙЛИКИ СМАЙЛИКОВ СМАЙЛИКАМ СМАЙЛИКАМИ СМАЙЛИКАХ "
            + "БУРГЕР БУРГЕРА БУРГЕРУ БУРГЕРОМ БУРГЕРЕ БУРГЕРЫ БУРГЕРОВ БУРГЕРАМ БУРГЕРАМИ БУРГЕРАХ "
            + "ФЛЕШКА ФЛЕШКИ ФЛЕШКЕ ФЛЕШКУ ФЛЕШКОЙ ФЛЕШЕК ФЛЕШКАМ ФЛЕШКАМИ ФЛЕШКАХ "
            + "ОК ОКЕЙ ВАУ НЕА УПС ТСС МДА ХМ ХММ ЧЕ ЩАС МУ КУ БЛА ХАХА СМС СПА ЕДЬ ДОЧА НОУТ КЛЕВО КЕШ ПАТИ ЛОЛ МЕДИА БИНГО ТАКО ЧИЛИ ТАПАС "
            + "ПЕСТО ТОФУ ХАСКИ МЕМ МЕМА МЕМУ МЕМОМ МЕМЕ МЕМЫ МЕМОВ МЕМАМ МЕМАМИ МЕМАХ ТРЕНД ТРЕНДА ТРЕНДУ ТРЕНДОМ ТРЕНДЕ ТРЕНДЫ ТРЕНДОВ "
            + "ТРЕНДАМ ТРЕНДАМИ ТРЕНДАХ СТРИМ СТРИМА СТРИМУ СТРИМОМ СТРИМЕ СТРИМЫ СТРИМОВ СТРИМАМ СТРИМАМИ СТРИМАХ ЛАЙК ЛАЙКОМ ЛАЙКОВ ПАЗЛ ПАЗЛА "
            + "ПАЗЛУ ПАЗЛОМ ПАЗЛЕ ПАЗЛЫ ПАЗЛОВ ПАЗЛАМ ПАЗЛАМИ ПАЗЛАХ РОЛЛ РОЛЛА РОЛЛУ РОЛЛОМ РОЛЛЕ РОЛЛЫ РОЛЛОВ РОЛЛАМ РОЛЛАМИ РОЛЛАХ КВЕСТ "
            + "КВЕСТА КВЕСТУ КВЕСТОМ КВЕСТЕ КВЕСТЫ КВЕСТОВ КВЕСТАМ КВЕСТАМИ КВЕСТАХ ФАН ФАНА ФАНУ ФАНОМ ФАНЕ ФАНЫ ФАНОВ ФАНАМ ФАНАМИ ФАНАХ СКРИН "
            + "СКРИНА СКРИНУ СКРИНОМ СКРИНЕ СКРИНЫ СКРИНОВ СКРИНАМ СКРИНАМИ СКРИНАХ СТИКЕР СТИКЕРА СТИКЕРУ СТИКЕРОМ СТИКЕРЕ СТИКЕРЫ СТИКЕРОВ "
            + "СТИКЕРАМ СТИКЕРАМИ СТИКЕРАХ РОУТЕР РОУТЕРА РОУТЕРУ РОУТЕРОМ РОУТЕРЕ РОУТЕРЫ РОУТЕРОВ РОУТЕРАМ РОУТЕРАМИ РОУТЕРАХ ДОНАТ ДОНАТА "
            + "ДОНАТУ ДОНАТОМ ДОНАТЕ ДОНАТЫ ДОНАТОВ ДОНАТАМ ДОНАТАМИ ДОНАТАХ СНЕК СНЕКА СНЕКУ СНЕКОМ СНЕКЕ СНЕКИ СНЕКОВ СНЕКАМ СНЕКАМИ СНЕКАХ БАГ "
            + "БАГА БАГУ БАГОМ БАГЕ БАГИ БАГОВ БАГАМ БАГАМИ БАГАХ ЛАТТЕ РАМЕН УДОН НОРИ МИСО МАНТЫ ДОЛМА БРО ЗАЯ АЛЕ БЕ МЕ УА ЙОУ ХУДИ БОДИ",
        [Language.Greek] = "ΠΑΣΧΑ ΣΑΒΒΑΤΟ ΣΑΒΒΑΤΑ ΚΥΡΙΑΚΗ ΚΥΡΙΑΚΕΣ ΜΑΙΟΣ ΜΑΡΤΙΟΣ ΙΟΥΝΙΟΣ ΙΟΥΛΙΟΣ ΚΟΑΛΑ ΤΣΑΤ ΤΣΙΛΙ "
            + "ΟΚ ΟΚΕΥ ΑΑ ΩΠΑ ΟΥΑΟΥ ΣΠΑ ΧΙΤ ΛΟΥΚ ΚΟΥΛ ΜΕΙΛ ΙΜΕΙΛ ΣΕΛΦΙ ΧΑΚΕΡ ΣΟΥΣΙ ΤΟΦΟΥ ΣΤΙΛΟ ΜΩΒ ΠΑΡΤΥ ΣΕΞΥ ΟΔΗΓΑ ΜΑΡΤΙΟΥ ΜΑΙΟΥ ΙΟΥΝΙΟΥ ΙΟΥΛΙΟΥ "
            + "ΦΡΕΝΤΟ ΛΑΤΕ ΣΟΡΜΠΕ ΝΤΟΝΑΤ ΜΑΦΙΝ ΓΑΒ ΜΠΕ ΚΟΥΑΚ ΝΤΙΝ ΧΙΧΙ ΟΥΠΣ ΟΥΣΤ ΧΜ ΧΜΜ",
        [Language.Turkish] = "İNTERNET İNTERNETE İNTERNETİ İNTERNETİN İNTERNETTE İNTERNETTEN "
            + "AA EE HI YO YAA ÜZ RE TV SMS ORDA ORDAN NERDE NERDEN BURDA BURDAN ŞURDA İÇERDE DIŞARDA KOALA KOALALAR DATA MEGA NİNJA BLOG "
            + "EURO SELFİ SELFİE MÜSLİ NABER VALLA YAV ŞŞT MEE CİK VAK BUM DAN MENEMEN OLEY HMM",
    };

    public static string[] Apply(Language language, IEnumerable<string> words)
    {
        var changes = Changes.GetValueOrDefault(language, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).ToLookup(static word => word[0] == '-');
        return [.. words.Union(changes[false]).Except(changes[true].Select(static word => word[1..]))];
    }
}
