namespace Yorunami.Client;

// The effects on the board when the player has put on a disc: rings spread from the slots concerned, and the new links blink.
public sealed partial class DiskBgControl
{
    private const float effectTime = 1.8f, PulseScale = 5.5f;

    // The links fade in, out and in again, so that they stay visible.
    private const int connectEffectCount_Max = 3;

    /// <summary>The rings that spread from the slots, from slot 1 on. Boards on which no disc can be changed have none.</summary>
    public List<Image> diskEffectBg = [];

    private Tween? myTweenDisk, myTweenConnect;

    /// <summary>Sent for each skill that a newly linked remix makes stronger, with the skill's id.</summary>
    public Signal<int> Strengthened { get; } = new();

    public void showEffectOfDiskConnect(DiscData disc)
    {
        hideAllEffectBg();
        var slots = getConnectSlotArr(disc.slotPosition);
        showDiskEffect(slots);
        var isLinked = slots.Count > 1;
        if (!isLinked) return;
        if (disc.mDisc?.type == EDiscType.SKILL_UP) getStengthenSkillid(slots).ForEach(Strengthened.Invoke);
        showConnectEffect(slots);
    }

    // The slots whose discs are linked to the disc in this slot, followed by this slot itself.
    private List<int> getConnectSlotArr(int slot)
    {
        if (Pattern is not { } pattern) return [slot];

        var board = Board;
        var slots = Enumerable.Range(1, DiscLogic.SlotCount);
        return [.. slots.Where(other => DiscLogic.CombinationSuccess(board, pattern, other, slot)), slot];
    }

    // The ids of the skills that the discs in these slots grant. A remix that is linked to the discs strengthens these skills.
    private List<int> getStengthenSkillid(List<int> slots)
    {
        var discs = Board.OfType<DiscData>().Where(disc => slots.Contains(disc.slotPosition));
        return [.. discs.Select(disc => disc.skill).OfType<MSkillData>().Select(skill => skill.id)];
    }

    private void showDiskEffect(List<int> slots) =>
        diskEffectBegin([.. diskEffectBg.Where((_, index) => slots.Contains(index + 1))]);

    private void diskEffectBegin(List<Image> rings)
    {
        rings.ForEach(ring => ring.Owner.SetActive(true));
        myTweenDisk = Tween.Number(this, 0, 1, effectTime, Spread).Eased(Ease.OutBack).OnComplete(AutoHideEvent);
        Spread(0);

        void Spread(float share)
        {
            foreach (var ring in rings)
            {
                ring.Transform.LocalScale = new Vector3(float.Lerp(1, PulseScale, share));
                ring.Alpha = Math.Max(1 - share, 0);
            }
        }
    }

    private void AutoHideEvent()
    {
        foreach (var ring in diskEffectBg)
        {
            ring.Transform.LocalScale = Vector3.One;
            ring.Owner.SetActive(false);
        }
    }

    private void showConnectEffect(List<int> slots)
    {
        var lines = Lines.FindAll(line => slots.Contains(line.SlotA) && slots.Contains(line.SlotB));
        lines.ForEach(line => line.Linked.Owner.SetActive(true));
        UiSound.Play("23_DiscSetChain");
        connectEffectBegin(lines);
    }

    private void connectEffectBegin(List<Line> lines)
    {
        myTweenConnect = Tween.Number(this, 0, 1, effectTime / connectEffectCount_Max, Fade)
            .Eased(Ease.InOutCubic).Looped(connectEffectCount_Max, backAndForth: true);
        Fade(0);

        void Fade(float alpha)
        {
            foreach (var line in lines) line.Linked.Alpha = alpha;
        }
    }

    private void hideAllEffectBg()
    {
        myTweenConnect?.Kill();

        // The end of this tween hides the rings.
        myTweenDisk?.Complete();
    }
}
