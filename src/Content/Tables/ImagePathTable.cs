/*
 * Gives three picture folders a row each, with paths read from K75ResourcePool and TowerRoomStep,
 * so a change there carries over here.
 */
using Hourgate.Game;

namespace Hourgate.Content;

sealed class ImagePathTable : Table<BS_BASE_IMAGE_PATH>
{
    protected override void Fill()
    {
        Add(new() { Index = Keys.FigureFolder, Path = K75ResourcePool.FigureFolder });
        Add(new() { Index = Keys.EffectFolder, Path = K75ResourcePool.EffectFolder });
        Add(new() { Index = Keys.RoomFolder, Path = TowerRoomStep.Folder });
    }
}
