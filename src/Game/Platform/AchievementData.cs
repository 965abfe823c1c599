namespace Hourgate.Game;

/// <summary>Something that the player can achieve by getting so far, and the points that it is worth.</summary>
/// <param name="type">As in <see cref="DataTypes"/>. Others are known to the games service alone, and no progress here completes them.</param>
/// <param name="tag">The games service's name for it.</param>
public sealed class AchievementData(int index, int type, int condition, string tag, int score)
{
    public enum DataTypes { Unknown, LevelUp, StageClear }

    public int Index => index;
    public DataTypes DataType { get; } = type is (int)DataTypes.LevelUp or (int)DataTypes.StageClear ? (DataTypes)type : DataTypes.Unknown;
    public string Tag => tag;
    public int Score => score;
    public bool IsCompleted { get; private set; }

    /// <summary>Completes it if it is the one of this number.</summary>
    public bool Check(int completed) => Complete(completed == index);

    /// <summary>Completes it if the player has come far enough; answers whether he has.</summary>
    public bool Check(DataTypes progress, int level) => Complete(progress == DataType && progress != DataTypes.Unknown && level >= condition);

    bool Complete(bool isTrue)
    {
        IsCompleted |= isTrue;
        return isTrue;
    }
}
