using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Everyone who can stand on a battlefield, each kind in a file of its own.</summary>
sealed partial class CharacterTable : Table<BS_BASE_CHARACTER>
{
    protected override void Fill()
    {
        AddKnights();
        AddHeroesAndGods();
        AddMonsters();
        AddTowerMonsters();
        AddRaidBosses();
    }
}
