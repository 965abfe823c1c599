/*
 * Binds the server's messages about equipment, artifacts, runes and secret files to the models
 * that hold them. Initialize calls HearItems, which only registers handlers; their work is done
 * later, as messages arrive. Many pass the answer straight on, while others look at its result
 * first. A mount that fails its check leads to a new request for that slot, and both level-up
 * handlers go through IsLevelPaid.
 */
namespace Hourgate.Game;

// Equipment, artifacts, runes and secret files.
public sealed partial class K75NetData
{
    void HearItems()
    {
        Hear<rs_equipment_list>(answer => Models.mlEquipmentInventory.SetMyInventoryData(answer));
        Hear<rs_equipment_mounted>(answer => Models.mlEquipmentInventory.SetMyEquipmentData(answer));
        Hear<rs_equipment_add>(answer => Models.mlEquipmentInventory.SetNewEquipment(answer));
        Hear<rs_equipment_changemount>(answer =>
        {
            // Shows is asked only about a change that the server accepted. If it was refused, or
            // the inventory doesn't show it, the slot's mounted equipment is requested anew.
            if (!PacketResults.Succeeds(answer.result) || !Models.mlEquipmentInventory.Shows(answer)) Session.On_rq_equipment_mounted(answer.slot);
        });
        Hear<rs_equipment_levelup>(answer =>
        {
            // With eNotEnough1 the player sees text 173511 and the inventory isn't called, so the
            // level stays as it was.
            if (IsLevelPaid(answer.result, "173511")) Models.mlEquipmentInventory.SetEquipmentLevelUp(answer);
        });
        Hear<rs_equipment_promote>(answer => Models.mlEquipmentInventory.SetEquipmentPromote(answer));
        Hear<rs_equipment_reset>(answer => Models.mlEquipmentInventory.SetEquipmentReset(answer));

        Hear<rs_artifact_list>(answer => Models.mlArtifactInventory.SetMyInventoryData(answer));
        Hear<rs_artifact_mounted>(answer => Models.mlArtifactInventory.SetMyArtifactData(answer));
        Hear<rs_artifact_add>(answer => Models.mlArtifactInventory.SetNewArtifact(answer));
        Hear<rs_artifact_changemount>(answer =>
        {
            if (!PacketResults.Succeeds(answer.result) || !Models.mlArtifactInventory.Shows(answer)) Session.On_rq_artifact_mounted(answer.slot);
        });
        Hear<rs_artifact_levelup>(answer =>
        {
            if (IsLevelPaid(answer.result, "173514")) Models.mlArtifactInventory.SetArtifactLevelUp(answer);
        });
        Hear<rs_artifact_promote>(answer =>
        {
            // A refused promotion never reaches the inventory.
            if (PacketResults.Succeeds(answer.result)) Models.mlArtifactInventory.SetArtifactPromote(answer);
        });
        Hear<rs_artifact_reset>(answer =>
        {
            if (PacketResults.Succeeds(answer.result)) Models.mlArtifactInventory.SetArtifactReset(answer);
        });

        Hear<rs_rune_list>(answer => Models.mlKnightRuneModel.Net_rs_rune_list(answer));
        Hear<rs_rune_add>(answer => Models.mlKnightRuneModel.Net_rs_rune_add(answer));
        Hear<rs_rune_combine>(answer => Models.mlKnightRuneModel.Net_rs_rune_combine(answer));
        Hear<rs_rune_mount>(answer =>
        {
            // Two models take the same answer, the rune model before the characters.
            Models.mlKnightRuneModel.Net_rs_rune_mount(answer);
            Characters.Net_rs_rune_mount(answer);
        });

        Hear<rs_secretfile_list>(answer => Models.mSecretFile.CreateRecords(answer));
        Hear<rs_secretfile_levelup>(answer =>
        {
            // The records get the answer whatever its result; only the toast tells success from
            // failure.
            Models.mSecretFile.UpdateRecords(answer);
            Popups.AddToastMsg(null, answer.result == 0 ? K75Text.Get("1300553") : PacketResults.Text(answer.result), toastLength: 0.5f);
        });
    }

    /// <summary>Otherwise tells the player why not.</summary>
    static bool IsLevelPaid(int result, string tooPoor)
    {
        // The shortage has a text for each kind of item, so the caller names it. Other failures
        // get the text of their result, and 0 shows nothing.
        if (result == (int)PACKET_RESULT.eNotEnough1) Toast(tooPoor);
        else if (result != 0) PacketResults.Toast(result);
        return result == 0;
    }
}
