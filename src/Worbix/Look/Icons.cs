/*
 * Ties each meaning that an icon has in the game to a drawing from MudBlazor's rounded Material
 * set, so that callers name the meaning and the picture is chosen here. Each field wraps the
 * library's SVG text in an IconShape of its own, which does no more than hold the string until its
 * Path is first used; loading this class therefore parses nothing. Two meanings may share a
 * drawing and still be separate fields, so one can get a new picture without changing the other.
 * The alias Shapes keeps the library's Icons apart from the class of the same name here.
 */
using Shapes = MudBlazor.Icons.Material.Rounded;

namespace Worbix.Look;

/// <summary>The game's icons, named by what they mean in it.</summary>
public static class Icons
{
    // ---- what a round and its results are about
    public static readonly IconShape Random = new(Shapes.Shuffle);
    /// <summary>
    /// Rings around a centre, close in look to the crosshair of Accuracy.
    /// </summary>
    public static readonly IconShape Practice = new(Shapes.TrackChanges);
    /// <summary>
    /// The same cup as Won. They are two instances, so the drawing is parsed once for each of them
    /// that is shown.
    /// </summary>
    public static readonly IconShape Event = new(Shapes.EmojiEvents);
    public static readonly IconShape Won = new(Shapes.EmojiEvents);
    public static readonly IconShape Teams = new(Shapes.Groups);
    public static readonly IconShape Waiting = new(Shapes.HourglassTop);
    /// <summary>
    /// A medal on a ribbon; Crown has a rosette, which looks much the same at small sizes.
    /// </summary>
    public static readonly IconShape Best = new(Shapes.MilitaryTech);
    public static readonly IconShape Resign = new(Shapes.Flag);
    public static readonly IconShape Points = new(Shapes.Stars);
    public static readonly IconShape Accuracy = new(Shapes.GpsFixed);
    public static readonly IconShape LongestWord = new(Shapes.Straighten);
    public static readonly IconShape Speed = new(Shapes.Speed);
    /// <summary>
    /// A line through several points. The ruler, which might also suggest distance, belongs to
    /// LongestWord.
    /// </summary>
    public static readonly IconShape Distance = new(Shapes.Timeline);
    public static readonly IconShape Experience = new(Shapes.AutoAwesome);
    /// <summary>
    /// The same bolt as Live, so where both are in view, a label or a colour has to tell them
    /// apart.
    /// </summary>
    public static readonly IconShape Chips = new(Shapes.Bolt);
    /// <summary>
    /// A bare star, while Points has its star inside a disc.
    /// </summary>
    public static readonly IconShape Level = new(Shapes.Star);
    public static readonly IconShape Streak = new(Shapes.LocalFireDepartment);
    /// <summary>
    /// A stopwatch. Waiting has an hourglass and Clock a clock face, so three ideas of time keep
    /// three pictures.
    /// </summary>
    public static readonly IconShape Time = new(Shapes.Timer);
    public static readonly IconShape Hint = new(Shapes.Lightbulb);
    public static readonly IconShape Meaning = new(Shapes.MenuBook);
    public static readonly IconShape Board = new(Shapes.GridView);
    /// <summary>
    /// The arrow runs clockwise, so it suits a turn to the right; the other direction would need a
    /// drawing of its own.
    /// </summary>
    public static readonly IconShape Turn = new(Shapes.RotateRight);
    public static readonly IconShape Words = new(Shapes.FormatListBulleted);
    public static readonly IconShape Leaderboard = new(Shapes.Leaderboard);
    /// <summary>
    /// Upright bars, as in Leaderboard; the two are easily mixed up without a label.
    /// </summary>
    public static readonly IconShape Statistics = new(Shapes.BarChart);
    public static readonly IconShape Reward = new(Shapes.Redeem);
    public static readonly IconShape Training = new(Shapes.School);
    public static readonly IconShape Campaign = new(Shapes.Map);
    public static readonly IconShape Live = new(Shapes.Bolt);

    // ---- people and messages
    public static readonly IconShape Person = new(Shapes.Person);
    public static readonly IconShape AddPerson = new(Shapes.PersonAdd);
    public static readonly IconShape RemovePerson = new(Shapes.PersonRemove);
    /// <summary>
    /// Two people, where Teams has a group of three and Person a single one.
    /// </summary>
    public static readonly IconShape Friends = new(Shapes.People);
    public static readonly IconShape Chat = new(Shapes.ChatBubble);
    public static readonly IconShape Send = new(Shapes.Send);
    public static readonly IconShape Smile = new(Shapes.Mood);
    public static readonly IconShape Mail = new(Shapes.Mail);
    public static readonly IconShape Notifications = new(Shapes.Notifications);
    /// <summary>
    /// The bell of Notifications struck through. The two read as on and off because they share a
    /// shape, so change them together.
    /// </summary>
    public static readonly IconShape NoNotifications = new(Shapes.NotificationsOff);
    public static readonly IconShape Like = new(Shapes.Favorite);
    public static readonly IconShape Block = new(Shapes.Block);
    /// <summary>
    /// An exclamation mark in an octagon; Warning has it in a triangle.
    /// </summary>
    public static readonly IconShape Report = new(Shapes.Report);
    public static readonly IconShape Crown = new(Shapes.WorkspacePremium);

    // ---- going places and doing things
    public static readonly IconShape Back = new(Shapes.ArrowBack);
    public static readonly IconShape Forward = new(Shapes.ArrowForward);
    /// <summary>
    /// A bare chevron, like Previous. Back and Forward are arrows with a shaft, so the two pairs
    /// don't look alike.
    /// </summary>
    public static readonly IconShape Next = new(Shapes.ChevronRight);
    public static readonly IconShape Previous = new(Shapes.ChevronLeft);
    public static readonly IconShape Up = new(Shapes.ArrowUpward);
    public static readonly IconShape Down = new(Shapes.ArrowDownward);
    /// <summary>
    /// A chevron pointing down, with Collapse as its mirror image. Up and Down have shafts instead.
    /// </summary>
    public static readonly IconShape Expand = new(Shapes.ExpandMore);
    public static readonly IconShape Collapse = new(Shapes.ExpandLess);
    public static readonly IconShape Play = new(Shapes.PlayArrow);
    public static readonly IconShape Pause = new(Shapes.Pause);
    /// <summary>
    /// A round arrow running anticlockwise, while the one of Reload runs clockwise.
    /// </summary>
    public static readonly IconShape Again = new(Shapes.Replay);
    public static readonly IconShape Reload = new(Shapes.Refresh);
    public static readonly IconShape Add = new(Shapes.Add);
    public static readonly IconShape Remove = new(Shapes.Remove);
    public static readonly IconShape Check = new(Shapes.Check);
    public static readonly IconShape Close = new(Shapes.Close);
    public static readonly IconShape More = new(Shapes.MoreHoriz);
    public static readonly IconShape Menu = new(Shapes.Menu);
    public static readonly IconShape Share = new(Shapes.Share);
    public static readonly IconShape Copy = new(Shapes.ContentCopy);
    public static readonly IconShape Link = new(Shapes.Link);
    public static readonly IconShape Open = new(Shapes.OpenInNew);
    public static readonly IconShape Search = new(Shapes.Search);
    /// <summary>
    /// Two arrows, one up and one down, so the picture doesn't tell which order is in force.
    /// </summary>
    public static readonly IconShape Sort = new(Shapes.SwapVert);
    public static readonly IconShape Edit = new(Shapes.Edit);
    public static readonly IconShape Delete = new(Shapes.Delete);
    public static readonly IconShape Photo = new(Shapes.PhotoCamera);
    public static readonly IconShape Picture = new(Shapes.Image);
    public static readonly IconShape ZoomIn = new(Shapes.ZoomIn);
    public static readonly IconShape ZoomOut = new(Shapes.ZoomOut);
    public static readonly IconShape LogOut = new(Shapes.Logout);

    // ---- settings and states
    public static readonly IconShape Home = new(Shapes.Home);
    public static readonly IconShape Shop = new(Shapes.Storefront);
    public static readonly IconShape Cart = new(Shapes.ShoppingCart);
    public static readonly IconShape Settings = new(Shapes.Settings);
    public static readonly IconShape Language = new(Shapes.Language);
    public static readonly IconShape Sound = new(Shapes.VolumeUp);
    /// <summary>
    /// The struck-through partner of Sound; a new loudspeaker there needs a matching one here.
    /// </summary>
    public static readonly IconShape Muted = new(Shapes.VolumeOff);
    public static readonly IconShape Music = new(Shapes.MusicNote);
    public static readonly IconShape Vibration = new(Shapes.Vibration);
    public static readonly IconShape Colours = new(Shapes.Palette);
    public static readonly IconShape Shown = new(Shapes.Visibility);
    /// <summary>
    /// The eye of Shown struck through, so these two also belong together.
    /// </summary>
    public static readonly IconShape Hidden = new(Shapes.VisibilityOff);
    public static readonly IconShape Locked = new(Shapes.Lock);
    /// <summary>
    /// A key, to keep it distinct from the padlock of Locked.
    /// </summary>
    public static readonly IconShape Password = new(Shapes.Key);
    public static readonly IconShape Calendar = new(Shapes.CalendarMonth);
    public static readonly IconShape Clock = new(Shapes.Schedule);
    public static readonly IconShape History = new(Shapes.History);
    public static readonly IconShape Info = new(Shapes.Info);
    public static readonly IconShape Help = new(Shapes.Help);
    public static readonly IconShape Warning = new(Shapes.Warning);
    public static readonly IconShape Offline = new(Shapes.WifiOff);
    public static readonly IconShape Privacy = new(Shapes.Shield);
    public static readonly IconShape Verified = new(Shapes.Verified);
    public static readonly IconShape Ticket = new(Shapes.ConfirmationNumber);
    public static readonly IconShape Offer = new(Shapes.LocalOffer);
    /// <summary>
    /// A play triangle inside a screen, as against the bare triangle of Play.
    /// </summary>
    public static readonly IconShape Film = new(Shapes.SmartDisplay);
}
