/*
 * Fills its slots from the master data each time it opens: InitData empties them all, then puts
 * each record's item in the slot that its pos names. Dismiss is Close with a sound.
 */
namespace Yorunami.Client;

/// <summary>A sheet that lists all materials for evolution, and how many of each the player has.</summary>
public sealed class UnitEvolutionMaterialUI : Component
{
    [Wired] public List<NamedItem> itemList = [];

    public void Open()
    {
        Owner.SetActive(true);
        InitData();
    }

    public void Close() => Owner.SetActive(false);

    public void Dismiss()
    {
        UiSound.Cancel();
        Close();
    }

    private void InitData()
    {
        itemList.ForEach(slot => slot.Show(null, showsNeededNumber: false));
        foreach (var record in MasterDataManage.GetMasterDataList<MItemEvolutionMaterialPanel>() ?? [])
        {
            var prop = new PropData { mItemId = record.itemId, mData = MasterDataManage.Require<MItem>(record.itemId) };
            // Positions count from 0, and a record whose position has no slot is passed over.
            itemList.ElementAtOrDefault(record.pos)?.Show(prop, showsNeededNumber: false);
        }
    }
}
