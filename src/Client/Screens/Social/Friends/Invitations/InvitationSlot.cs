namespace Yorunami.Client;

/// <summary>Shows how many players have to be invited for a reward, and the reward.</summary>
public sealed class InvitationSlot : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text itemCount = null!, inviteNumber = null!;
    [Wired] public SceneObject imageClear = null!;

    public void Show(MinvitationRule rule, bool isReceived)
    {
        Owner.SetActive(true);

        // The template hides the count in the cell, because itemCount shows the amount.
        item.SetItem(rule.m_id, rule.m_resource_type_id_reward, count: 1);
        itemCount.Value = $"× {rule.amount}";
        inviteNumber.Value = $"<color=#f5ad00ff>{rule.invited_number}</color>{LanguageManager.Get("renzhaodaishi")}";
        imageClear.SetActive(isReceived);
    }
}
