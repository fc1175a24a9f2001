using SQLite;

namespace Grimhold;

/// Cards of one hero. They only fill the shared pool when that is missing.
public sealed class HeroCardModel
{
    [PrimaryKey, Unique] public int heroID { get; set; }
    public int numbCard { get; set; }
}
