/*
 * Keeps one star value for each boss, as bossId itself is the key.
 */
using SQLite;

namespace Grimhold;

public sealed class BossHunterDetailModel
{
    [PrimaryKey, Unique] public int bossId { get; set; }
    public int star { get; set; }
}
