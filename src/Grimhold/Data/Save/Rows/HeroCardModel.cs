using SQLite;

namespace Grimhold;

/// <summary>The cards of one hero in an older save. They only fill the shared pool when that is missing.</summary>
public sealed class HeroCardModel
{
    [PrimaryKey, Unique] public int heroID { get; set; }
    public int numbCard { get; set; }
}
