/*
 * Shows a reward through its item control and finds its name in the master table that fits its
 * type.
 */
namespace Yorunami.Client;

/// <summary>A reward with its name beneath.</summary>
public sealed class RewardCell : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text title = null!;

    public void Show(int id, int type, int count)
    {
        item.SetItem(id, type, count);
        // A type without a case here is called by the name of the type itself. A missing record
        // leaves the title empty.
        title.Value = type switch
        {
            MResourceType.Unit => MasterDataManage.GetMasterData<MUnit>(id)?.name,
            MResourceType.Disc => MasterDataManage.GetMasterData<MDisc>(id)?.name,
            MResourceType.Item => MasterDataManage.GetMasterData<MItem>(id)?.name,
            _ => MasterDataManage.GetMasterData<MResourceType>(type)?.name,
        } ?? "";
    }
}
