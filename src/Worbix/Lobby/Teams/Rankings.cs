namespace Worbix.Lobby;

/// <summary>Lists of teams in the order of their places.</summary>
internal static class Rankings
{
    private const int PodiumPlaces = 3;

    extension(Stack list)
    {
        /// <summary>Shows the teams in a list, with a line below the first three.</summary>
        public void ShowRanking(List<Team> teams)
        {
            for (var i = 0; i < teams.Count; i++)
            {
                if (i == PodiumPlaces)
                {
                    list.With(Area(Kit.Plate(Palette.Line).Centred(880, 4)).Sized(height: 28));
                }
                var row = new TeamLeagueCellController();
                list.With(row);
                row.SetCellData(i + 1, teams[i]);
            }
        }
    }
}
