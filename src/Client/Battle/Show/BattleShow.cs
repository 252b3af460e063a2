namespace Yorunami.Client;

/// <summary>Shows what the rules have already computed: the actions, and what buffs did between them.</summary>
public sealed class BattleShow : Component
{
    private readonly List<BattleHero> units = [];

    public BattleContext battleContext { get; set; } = null!;

    public UIBattleContext uIBattleContext { get; set; } = null!;

    /// <summary>The action that is being shown or was shown last, or null before the first one.</summary>
    public SkillEmitter? Current { get; private set; }

    public int ActionCount { get; private set; }

    public event Action<SkillEmitter>? ActionStarted;

    public void Show()
    {
        units.Clear();
        units.AddRange(uIBattleContext.unitTroops.Values.OfType<BattleHero>());

        // Usually this is the one action that was just computed. At the start of a wave there is none, and only the buffs of
        // passive skills are shown, by OnFrame.
        foreach (var item in battleContext.battleItems.ToArray())
        {
            ActionCount++;
            Current = new SkillEmitter(this, battleContext, uIBattleContext, item);
            ActionStarted?.Invoke(Current);
            Current.Begin();
        }
    }

    protected override void OnFrame()
    {
        ShowWaitingResults();
        foreach (var unit in units)
        {
            if (unit != null) unit.FollowUnit();
        }

        Current?.EndIfAttackerIsGone();
    }

    internal void ShowWaitingResults()
    {
        var results = battleContext.battleResultItems;

        // This loop goes by position, because showing a result may add further results to the list.
        for (var next = 0; next < results.Count; next++)
        {
            // For a buff that acts only once, during a blow, buffShowTime is the moment of that blow. Such a buff isn't shown on
            // its unit when it is laid.
            var result = results[next];
            var isForOneBlow = result.buffShowTime != EComputingTimeType.SkillComplete;
            if (!isForOneBlow) uIBattleContext.ViewOf<BattleHero>(result.unitUIName)?.ShowResult(result);
        }

        results.Clear();
    }
}
