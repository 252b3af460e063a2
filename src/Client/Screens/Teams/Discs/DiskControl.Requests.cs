namespace Yorunami.Client;

// Equipping, taking off and selling. The screen changes only when the reply has come. Then the methods whose names begin with
// Server are called, and DataManage already has the discs as they are now.
public sealed partial class DiskControl
{
    /// <summary>The id of the disc whose sale the player was last asked to confirm.</summary>
    public int saleDiskId { get; private set; } = DiscData.None;

    /// <summary>The id of the disc that the server was last asked to equip.</summary>
    public int equipDiscID { get; private set; } = DiscData.None;

    public void equipDisk(int discId)
    {
        if (!checkEquipEnable(discId)) return;
        DiscApi.Begin<DiskEmquipApi>(request =>
        {
            // This isn't reached while another request about discs is still waiting for its reply.
            equipDiscID = discId;
            request.Request(discId, _unitID, curSelectSlot);
        })?.Then(request => discEmquipCallBack(request.Installed));
    }

    public void sendTakeDownDisk(int unitId, int slot) =>
        DiscApi.Begin<DiskTakeDownApi>(request => request.Request(unitId, slot));

    public void saleDisk(int discId, int price)
    {
        saleDiskId = discId;
        showSalePopup(price);
    }

    public void showSalePopup(int price)
    {
        var discId = saleDiskId;
        var question = DiscSale.Question("shifouchushou", price, () =>
        {
            DiscApi.Begin<DiskSaleApi>(request => request.Request(discId));
            DiscSale.PlaySound();
        });
        question.style = MessageBoxStyle.Special;
        question.specialIcon = Money.Gold.Icon;
        question.specialStr = $"{price}";

        // The question names the disc, because other discs may be picked for sale at the same time.
        question.msg += $"\n「{Store.getDiscData(discId)?.mDisc?.name}」"
            + LanguageManager.Get("shopPriceGold", GameUtilTool.NumberThreeSprite(price));
        question.Show();
    }

    public void ServerUpdateDisk(DiscData disc)
    {
        diskPack.updateDisk(disc);
        ShowWornDiscs();
    }

    public void ServerBackSaleDisk(int discId)
    {
        diskPack.removeDiskItem(discId);
        onCloseDiskInfo(isPackDisk: true);
    }

    public void ServerBackSaleDisks()
    {
        onCloseDiskInfo(isPackDisk: true);
        diskPack.initDiskPack();
    }

    private void discEmquipCallBack(DiscData? disc)
    {
        if (disc is null || disc.discId != equipDiscID) return;

        var isWearerStillShown = Shown == this && disc.equipedUnitId == _unitID;
        if (!isWearerStillShown) return;

        recordPlayer.FlyIn(disc.slotPosition, from: infoAtRecordPlayer.card.diskItem.Transform.Position);
        diskBg.showEffectOfDiskConnect(disc);
        if (disc.skill is not { } skill) return;
        UiSound.Play("25_DiscSkill");
        skillBar.showSkillEffectNewStudy(skill.id);
    }
}
