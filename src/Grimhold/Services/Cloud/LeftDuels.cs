namespace Grimhold;

/// <summary>
/// The duels that the server has still to count. They come along when another castle takes the place of this one: whoever has left one has
/// lost it, whichever of the two stands.
/// </summary>
static class LeftDuels
{
    /// <summary>Carries them over into a save whose rows were just replaced.</summary>
    public static Action<SaveConnection> Carrier()
    {
        var left = Db.Table<PvpHistoryDBModel>().FindAll(duel => duel.status != PvpHistoryDBModel.Answered);
        return db =>
        {
            var known = db.Table<PvpHistoryDBModel>();
            int last = known.Select(duel => duel.id).DefaultIfEmpty().Max();
            foreach (var duel in left)
            {
                var same = known.Find(other => other.matchID == duel.matchID);
                if (same?.status >= duel.status) continue;
                duel.id = same?.id ?? ++last;
                db.InsertOrReplace(duel);
            }
        };
    }
}
