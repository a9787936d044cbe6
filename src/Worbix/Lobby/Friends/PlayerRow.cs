namespace Worbix.Lobby;

internal static class PlayerRow
{
    extension(CellDescription)
    {
        /// <param name="fill">Shows the player in the cell, and what the button offers.</param>
        /// <param name="pressed">Called when the button is pressed.</param>
        public static CellDescription Of(WorbixUser player, Action<UserCellController> fill, Action pressed) =>
            CellDescription.Of(UserCellController.Height, static () => new UserCellController(), cell =>
            {
                fill(cell);
                cell.onUserCellClicked = _ => pressed();
            }) with { Player = player };
    }
}
