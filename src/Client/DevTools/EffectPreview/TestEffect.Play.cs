namespace Yorunami.Client;

// Plays a figure's state with its effects. Only the template of an effect is used, and not the times in the effect table.
public sealed partial class TestEffect
{
    private const float EffectSeconds = 10, FlightSeconds = 0.5f;

    private SceneObject? preEffect;

    public void PlayAnim()
    {
        if (SelectedUnit is not { } unit) return;

        unit.GetInTree<Unit3DModel>()?.Play(mCurrentState);
        StopRoutines();
        StartRoutine(_PlayEffect(unit, mSelectUnitIndex));
    }

    /// <summary>
    /// Puts an effect of the effect table into the row that is being edited, and shows it on the chosen figure.
    /// </summary>
    public void SelectEffect(int index)
    {
        var effect = effs[index];
        EditedItem.effectName = effect.effectName;
        EditedItem.effectId = effect.effectId;
        if (preEffect != null) preEffect.Destroy();
        if (SelectedUnit is { } unit) preEffect = Spawn(effect, unit, Vector3.Zero, FacingOf(mSelectUnitIndex));
    }

    private static IEnumerable<Wait> _Move(SceneObject instance, SceneObject target, float dur)
    {
        var start = instance.Transform.Position;
        var progress = 0f;
        while (progress < 1)
        {
            progress += Clock.Delta / dur;
            instance.Transform.Position = Vector3.Lerp(start, target.Transform.Position, Math.Min(progress, 1));
            yield return Wait.NextFrame;
        }
    }

    private IEnumerable<Wait> _PlayEffect(SceneObject unit, int slot)
    {
        var items = CurrentItems;

        // This is no foreach, because the user may add and delete rows while the loop waits.
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (!effsDic.TryGetValue(item.effectId, out var effect))
            {
                EngineLog.Error(item.effectId + " is not exiting!");
                continue;
            }

            if (item.delay.TypedFloat() is > 0 and var delay) yield return Wait.Seconds(delay);

            // An effect with a "Remote" type appears at the figure and flies to the target. Any other appears at the target. With
            // "SelfRemote" the figure itself is the target, so nothing flies.
            var flies = item.effectType is "SelfRemoteAll" or "EnemyRemoteAll" or "EnemyRemote";
            foreach (var target in TargetsOf(item.effectType, unit, SideOf(slot)))
            {
                var instance = Spawn(effect, flies ? unit : target, item.offset, FacingOf(slot));
                if (instance is not null && flies) StartRoutine(_Move(instance, target, FlightSeconds));
            }
        }
    }

    private List<SceneObject> TargetsOf(string effectType, SceneObject unit, int ownSide)
    {
        var own = activedUnits.Where((_, slot) => SideOf(slot) == ownSide).ToList();
        var others = activedUnits.Where((_, slot) => SideOf(slot) != ownSide).ToList();
        return effectType switch
        {
            "SelfAll" or "SelfRemoteAll" => own,
            "EnemyAll" or "EnemyRemoteAll" => others,
            "Enemy" or "EnemyRemote" => others is [] ? [] : [Chance.Pick(others)],
            _ => [unit],
        };
    }

    private SceneObject? Spawn(MEffect effect, SceneObject anchor, Vector3 offset, int facing)
    {
        if (ResoucesManage.LoadPrefab($"{effect.path}/{effect.effectName}", anchor, offset) is not { } instance) return null;

        instance.GetInTree<ParticleEffect>()?.Facing = facing;
        Delay(instance.Destroy, EffectSeconds);
        return instance;
    }
}
