using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Effects are found by their names alone; an empty folder would mean that there is nothing to show.</summary>
sealed class ImagePathTable : Table<BS_BASE_IMAGE_PATH>
{
    protected override void Fill()
    {
        Add(new() { Index = Keys.FigureFolder, Path = K75ResourcePool.FigureFolder });
        Add(new() { Index = Keys.EffectFolder, Path = "effects" });
        Add(new() { Index = Keys.RoomFolder, Path = TowerRoomStep.Folder });
    }
}
