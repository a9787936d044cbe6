namespace Worbix.Dictionaries;

/// <summary>Words that the lists lack, and, behind a minus, what no player takes for a word of the language.</summary>
internal static class Corrections
{
    private static readonly Dictionary<Language, string> Changes = new()
    {
        [Language.English] = "EBOOK EBOOKS SUDOKU SUDOKUS AW EW ERM HEH ICK LOL TUX KOI KOIS CHAI CHAIS UDON UDONS GOUDA GOUDAS MATCHA "
            + "RASTA RASTAS SENSEI SENSEIS TOASTIE TOASTIES ZUMBA",
        [Language.Norwegian] = "APP APPEN APPER APPENE SELFIE SELFIEN SELFIER SELFIENE INTERNETT DROPP HÆ OK",
        [Language.Dutch] = "OK PASEN -THE -ODD -GREY -HOUR -NOIR -VITAE -SAPIENS -TERRIBLE -FICTION -BURNETI -OKT -SEP",
        [Language.Danish] = "OK",
        [Language.Swedish] = "OK SMS",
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
        [Language.Italian] = "MAI APP BOH OK SIM",
        [Language.Russian] = "ГОСПОДИ СЕЛФИ "
            + "СЭНДВИЧ СЭНДВИЧА СЭНДВИЧУ СЭНДВИЧЕМ СЭНДВИЧЕ СЭНДВИЧИ СЭНДВИЧЕЙ СЭНДВИЧАМ СЭНДВИЧАМИ СЭНДВИЧАХ "
            + "СМАЙЛИК СМАЙЛИКА СМАЙЛИКУ СМАЙЛИКОМ СМАЙЛИКЕ СМАЙЛИКИ СМАЙЛИКОВ СМАЙЛИКАМ СМАЙЛИКАМИ СМАЙЛИКАХ "
            + "БУРГЕР БУРГЕРА БУРГЕРУ БУРГЕРОМ БУРГЕРЕ БУРГЕРЫ БУРГЕРОВ БУРГЕРАМ БУРГЕРАМИ БУРГЕРАХ "
            + "ФЛЕШКА ФЛЕШКИ ФЛЕШКЕ ФЛЕШКУ ФЛЕШКОЙ ФЛЕШЕК ФЛЕШКАМ ФЛЕШКАМИ ФЛЕШКАХ",
        [Language.Greek] = "ΠΑΣΧΑ ΣΑΒΒΑΤΟ ΣΑΒΒΑΤΑ ΚΥΡΙΑΚΗ ΚΥΡΙΑΚΕΣ ΜΑΙΟΣ ΜΑΡΤΙΟΣ ΙΟΥΝΙΟΣ ΙΟΥΛΙΟΣ ΚΟΑΛΑ ΤΣΑΤ ΤΣΙΛΙ",
        [Language.Turkish] = "İNTERNET İNTERNETE İNTERNETİ İNTERNETİN İNTERNETTE İNTERNETTEN",
    };

    public static string[] Apply(Language language, IEnumerable<string> words)
    {
        var changes = Changes.GetValueOrDefault(language, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).ToLookup(static word => word[0] == '-');
        return [.. words.Union(changes[false]).Except(changes[true].Select(static word => word[1..]))];
    }
}
