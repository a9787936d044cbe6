/*
 * Gives the game's icons names by purpose, so that screens don't depend on the library's names and
 * a symbol can be exchanged in one place. Each field passes a drawing from the Material set to the
 * Icon helper, which adds the field's own name and creates the sprite. The fields are static and
 * readonly, so each sprite is created once and then shared. The alias Shapes is needed because the
 * plain name Icons means this class here.
 */
using System.Runtime.CompilerServices;
using Shapes = MudBlazor.Icons.Material.Rounded;

namespace Worbix.Look;

/// <summary>The game's icons, named by their meaning in the game.</summary>
public static class Icons
{
    // ---- rounds and results
    public static readonly Sprite Random = Icon(Shapes.Shuffle);
    public static readonly Sprite Practice = Icon(Shapes.TrackChanges);
    public static readonly Sprite Event = Icon(Shapes.EmojiEvents);
    /// <summary>
    /// Has the same drawing as Event but is a sprite of its own, so either can change without the
    /// other.
    /// </summary>
    public static readonly Sprite Won = Icon(Shapes.EmojiEvents);
    public static readonly Sprite Teams = Icon(Shapes.Groups);
    public static readonly Sprite Waiting = Icon(Shapes.HourglassTop);
    public static readonly Sprite Best = Icon(Shapes.MilitaryTech);
    public static readonly Sprite Resign = Icon(Shapes.Flag);
    /// <summary>
    /// A star inside a circle, unlike Level, which is the bare star.
    /// </summary>
    public static readonly Sprite Points = Icon(Shapes.Stars);
    public static readonly Sprite Accuracy = Icon(Shapes.GpsFixed);
    public static readonly Sprite LongestWord = Icon(Shapes.Straighten);
    public static readonly Sprite Speed = Icon(Shapes.Speed);
    public static readonly Sprite Equalizer = Icon(Shapes.GraphicEq);
    public static readonly Sprite Distance = Icon(Shapes.Timeline);
    public static readonly Sprite Experience = Icon(Shapes.AutoAwesome);
    /// <summary>
    /// Chip.Draw also paints this symbol in the middle of the chip, so another drawing here changes
    /// that picture too.
    /// </summary>
    public static readonly Sprite Chips = Icon(Shapes.Bolt);
    /// <summary>
    /// The Turkish flag uses this star as well. A drawing of another shape would spoil the flag.
    /// </summary>
    public static readonly Sprite Level = Icon(Shapes.Star);
    /// <summary>
    /// The outline of the star in Level. The two belong together, so exchange them as a pair.
    /// </summary>
    public static readonly Sprite NoStar = Icon(Shapes.StarBorder);
    public static readonly Sprite Streak = Icon(Shapes.LocalFireDepartment);
    public static readonly Sprite Time = Icon(Shapes.Timer);
    public static readonly Sprite Hint = Icon(Shapes.Lightbulb);
    public static readonly Sprite Meaning = Icon(Shapes.MenuBook);
    public static readonly Sprite Board = Icon(Shapes.GridView);
    public static readonly Sprite Turn = Icon(Shapes.RotateRight);
    public static readonly Sprite Words = Icon(Shapes.FormatListBulleted);
    public static readonly Sprite Leaderboard = Icon(Shapes.Leaderboard);
    public static readonly Sprite Statistics = Icon(Shapes.BarChart);
    public static readonly Sprite Reward = Icon(Shapes.Redeem);
    public static readonly Sprite Training = Icon(Shapes.School);
    public static readonly Sprite Campaign = Icon(Shapes.Map);
    /// <summary>
    /// Shares its drawing with Chips, so the two can't be told apart by shape where both appear.
    /// </summary>
    public static readonly Sprite Live = Icon(Shapes.Bolt);

    // ---- people and messages
    public static readonly Sprite Person = Icon(Shapes.Person);
    public static readonly Sprite AddPerson = Icon(Shapes.PersonAdd);
    public static readonly Sprite RemovePerson = Icon(Shapes.PersonRemove);
    /// <summary>
    /// Shows a smaller group than Teams, which has a drawing of its own.
    /// </summary>
    public static readonly Sprite Friends = Icon(Shapes.People);
    public static readonly Sprite Chat = Icon(Shapes.ChatBubble);
    public static readonly Sprite Send = Icon(Shapes.Send);
    public static readonly Sprite Smile = Icon(Shapes.Mood);
    public static readonly Sprite Mail = Icon(Shapes.Mail);
    public static readonly Sprite Notifications = Icon(Shapes.Notifications);
    public static readonly Sprite Like = Icon(Shapes.Favorite);
    public static readonly Sprite Helpful = Icon(Shapes.ThumbUp);
    public static readonly Sprite Unhelpful = Icon(Shapes.ThumbDown);
    public static readonly Sprite Block = Icon(Shapes.Block);
    /// <summary>
    /// A rosette from the library, not the crown that characters wear; that one is a path in
    /// HeadwearDrawing.
    /// </summary>
    public static readonly Sprite Crown = Icon(Shapes.WorkspacePremium);

    // ---- navigation and actions
    public static readonly Sprite Back = Icon(Shapes.ArrowBack);
    public static readonly Sprite Forward = Icon(Shapes.ArrowForward);
    /// <summary>
    /// Next and Previous are plain chevrons, while Forward and Back are arrows with a shaft. Keep
    /// each pair in one style.
    /// </summary>
    public static readonly Sprite Next = Icon(Shapes.ChevronRight);
    public static readonly Sprite Previous = Icon(Shapes.ChevronLeft);
    public static readonly Sprite Up = Icon(Shapes.ArrowUpward);
    public static readonly Sprite Down = Icon(Shapes.ArrowDownward);
    /// <summary>
    /// Points down, and Collapse points up, so a control that folds has to swap the two when its
    /// state changes.
    /// </summary>
    public static readonly Sprite Expand = Icon(Shapes.ExpandMore);
    public static readonly Sprite Collapse = Icon(Shapes.ExpandLess);
    public static readonly Sprite Play = Icon(Shapes.PlayArrow);
    public static readonly Sprite Pause = Icon(Shapes.Pause);
    public static readonly Sprite Again = Icon(Shapes.Replay);
    public static readonly Sprite Reload = Icon(Shapes.Refresh);
    public static readonly Sprite Add = Icon(Shapes.Add);
    /// <summary>
    /// A minus sign, the counterpart of Add. The dustbin is Delete.
    /// </summary>
    public static readonly Sprite Remove = Icon(Shapes.Remove);
    public static readonly Sprite Check = Icon(Shapes.Check);
    public static readonly Sprite Close = Icon(Shapes.Close);
    public static readonly Sprite Share = Icon(Shapes.Share);
    public static readonly Sprite Copy = Icon(Shapes.ContentCopy);
    public static readonly Sprite Open = Icon(Shapes.OpenInNew);
    public static readonly Sprite Search = Icon(Shapes.Search);
    public static readonly Sprite Edit = Icon(Shapes.Edit);
    public static readonly Sprite Delete = Icon(Shapes.Delete);
    public static readonly Sprite Picture = Icon(Shapes.Image);
    public static readonly Sprite ZoomIn = Icon(Shapes.ZoomIn);
    public static readonly Sprite LogOut = Icon(Shapes.Logout);

    // ---- everything else
    public static readonly Sprite Home = Icon(Shapes.Home);
    public static readonly Sprite Shop = Icon(Shapes.Storefront);
    public static readonly Sprite Settings = Icon(Shapes.Settings);
    /// <summary>
    /// A globe for language in general. The flag of a certain board language comes from Flags.All.
    /// </summary>
    public static readonly Sprite Language = Icon(Shapes.Language);
    public static readonly Sprite Sound = Icon(Shapes.VolumeUp);
    public static readonly Sprite Locked = Icon(Shapes.Lock);
    /// <summary>
    /// A key as a symbol, unrelated to Headwear.Key.
    /// </summary>
    public static readonly Sprite Password = Icon(Shapes.Key);
    public static readonly Sprite Calendar = Icon(Shapes.CalendarMonth);
    public static readonly Sprite Clock = Icon(Shapes.Schedule);
    public static readonly Sprite History = Icon(Shapes.History);
    public static readonly Sprite Info = Icon(Shapes.Info);
    public static readonly Sprite Help = Icon(Shapes.Help);
    public static readonly Sprite Privacy = Icon(Shapes.Shield);
    public static readonly Sprite Offer = Icon(Shapes.LocalOffer);

    /// <summary>
    /// Callers leave out the name: the compiler fills in the name of the field being initialized,
    /// so Home gets "Home". Renaming a field therefore renames its sprite as well. The default
    /// value is there because CallerMemberName works only on an optional parameter.
    /// </summary>
    private static Sprite Icon(string drawing, [CallerMemberName] string name = "") => Sprite.Icon(name, drawing);
}
