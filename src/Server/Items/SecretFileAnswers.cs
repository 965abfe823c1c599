using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

sealed class SecretFileAnswers : Answers
{
    /// <summary>After the knights, who open them.</summary>
    internal override void Greet() => Visitor.Send(Answer(new rq_secretfile_list()));

    public rs_secretfile_list Answer(rq_secretfile_list _)
    {
        var all = CSecretFile_Set_Manager.Instance.GetInfoList();
        return new() { order = K75SecretFileModel.Replaces, tableindexs = [.. all.Select(row => row.Index)], levels = [.. all.Select(row => (short)LevelOf(row.Index))] };
    }

    public rs_secretfile_levelup Answer(rq_secretfile_levelup request)
    {
        var result = LevelUp(request.tableindex, request.curlevel);
        return new()
        {
            result = (sbyte)result,
            tableindex = request.tableindex,
            curlevel = (short)LevelOf(request.tableindex),
            propertyAmount = Account.Has(CurrencyType.PT_SECRET_DUST),
        };
    }

    /// <summary>Whether the player has all knights of whom it tells.</summary>
    internal bool IsOpen(SecretFile_Set_Info file) => file.Target_Index.TakeWhile(knight => knight > 0).All(Visitor.Subject<KnightAnswers>().Has);

    PACKET_RESULT LevelUp(int file, int level)
    {
        if (CSecretFile_Set_Manager.Instance.GetInfo(file) is not { } row) return eNotFound1;
        if (!IsOpen(row)) return eNotOpen;
        if (level != LevelOf(file)) return eNotMatch1;
        if (K75SecretFileModel.GetSecretFileLevel(file, level + 1) is not { } next) return eCountExceeded1;
        if (!Account.Pay(CurrencyType.PT_SECRET_DUST, next.Need_Material)) return eNotEnough1;
        Account.SecretFiles[file] = level + 1;
        Visitor.Subject<Deeds>().Count(QuestContentsType.SECRET_FILE_LEVELUP);
        return eSUCCESS;
    }

    internal int LevelOf(int file) => Account.SecretFiles.GetValueOrDefault(file, 1);
}
