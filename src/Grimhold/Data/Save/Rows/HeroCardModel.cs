using SQLite;

namespace Grimhold;

/// <summary>Cards of one hero. They only fill the shared pool when that is missing.</summary>
public sealed class HeroCardModel
{
    [PrimaryKey, Unique] public int heroID { get; set; }
    public int numbCard { get; set; }
}
