namespace Yorunami.Client;

// Playing a state with its effects. Of an effect's record only the template counts here.
public sealed partial class TestEffect
{
    private const float EffectSeconds = 10, FlightSeconds = 0.5f;

    private SceneObject? preEffect;

    public void PlayAnim()
    {
        if (SelectedUnit is not { } unit) return;

        unit.GetInTree<Unit3DModel>()?.Play(mCurrentState);
        StopRoutines();
        StartRoutine(_PlayEffect(unit));
    }

    /// <summary>Gives the row that is being edited the effect table's record, and shows that on the selected unit.</summary>
    public void SelectEffect(int index)
    {
        var effect = effs[index];
        (EditedItem.effectName, EditedItem.effectId) = (effect.effectName, effect.effectId);
        if (preEffect != null) preEffect.Destroy();
        if (SelectedUnit is { } unit) preEffect = Spawn(effect, unit, Vector3.Zero);
    }

    private static IEnumerable<Wait> _Move(SceneObject instance, SceneObject target, float dur)
    {
        var start = instance.Transform.Position;
        for (var t = 0f; t < 1;)
        {
            t += Clock.Delta / dur;
            instance.Transform.Position = Vector3.Lerp(start, target.Transform.Position, Math.Min(t, 1));
            yield return Wait.NextFrame;
        }
    }

    // By index, since rows may be added and deleted while it waits.
    private IEnumerable<Wait> _PlayEffect(SceneObject unit)
    {
        var items = CurrentItems;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (!effsDic.TryGetValue(item.effectId, out var effect))
            {
                EngineLog.Error(item.effectId + " is not exiting!");
                continue;
            }

            if (item.delay.TypedFloat() is > 0 and var delay) yield return Wait.Seconds(delay);
            foreach (var target in TargetsOf(item.effectType, unit))
            {
                var flies = item.effectType is "SelfRemoteAll" or "EnemyRemoteAll" or "EnemyRemote";
                if (Spawn(effect, flies ? unit : target, item.offset) is { } instance && flies)
                    StartRoutine(_Move(instance, target, FlightSeconds));
            }
        }
    }

    private List<SceneObject> TargetsOf(string effectType, SceneObject unit)
    {
        var sides = activedUnits.Index().ToLookup(each => FacingOf(each.Index) == FacingOf(mSelectUnitIndex), each => each.Item);
        List<SceneObject> own = [.. sides[true]], others = [.. sides[false]];
        return effectType switch
        {
            "SelfAll" or "SelfRemoteAll" => own,
            "EnemyAll" or "EnemyRemoteAll" => others,
            "Enemy" or "EnemyRemote" => others is [] ? [] : [Chance.Pick(others)],
            _ => [unit],
        };
    }

    private SceneObject? Spawn(MEffect effect, SceneObject anchor, Vector3 offset)
    {
        if (ResoucesManage.LoadPrefab($"{effect.path}/{effect.effectName}", anchor, offset) is not { } instance) return null;

        instance.GetInTree<ParticleEffect>()?.Facing = FacingOf(mSelectUnitIndex);
        Delay(instance.Destroy, EffectSeconds);
        return instance;
    }
}
