/*
 * Leads units through the growth screens. Open returns a screen only when its list is complete and
 * its mask gone; Feed then works the strengthening screen, while Evolve and Awaken share
 * Transform.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Strengthens, evolves and awakens units, by taps.</summary>
internal sealed class GrowthTaps(Thumb thumb)
{
    public void Feed(int unitId, List<OwnedUnit> meal)
    {
        var screen = Open<UnitComposeUI>("UnitStrengthen");
        // Go stays on a screen that it has opened before, so the unit of the last meal can still
        // be chosen. The back button clears another unit; the same one is not picked again.
        if (screen.data is { } last && last.unitId != unitId) thumb.Game.Tap(screen.backBtn);
        if (screen.data is null) thumb.Pick(screen.unitList, unitId);
        meal.ForEach(material => thumb.Pick(screen.unitList, material.Id));
        Assert.Equal(meal.Select(material => material.Id), screen.materialDataList.Select(material => material.unitId));

        thumb.Tap("EnterBtn");
        // The question need not come for every meal, so it is answered only if it is there.
        if (thumb.Game.Find<MessageBox>() != null) thumb.Tap("MessageBox/enterBtn");
        thumb.Game.WaitUntil(() => screen.materialDataList is []);
        if (screen.skipBtn.IsActive) thumb.Game.TapAt(screen.skipBtn.Transform.ScreenRect.Centre);
        thumb.Game.WaitUntil(() => !screen.isComposeing);
    }

    public void Evolve(int unitId) => Transform(Open<UnitEvolutionUI>("UnitJH"), unitId);

    public void Awaken(int unitId, int materialId) => Transform(Open<UnitAwakeUI>("UnitJX"), unitId, materialId);

    private T Open<T>(string button) where T : GrowthScreen
    {
        thumb.Go("UnitBtn", button);
        return thumb.Spot<T>(screen => screen is { listIsInitComplete: true, uiMask.ActiveSelf: false });
    }

    /// <summary>
    /// Picks in the given order: Awaken passes the unit first, then its material.
    /// </summary>
    private void Transform(GrowthScreen screen, params int[] unitIds)
    {
        foreach (var id in unitIds) thumb.Pick(screen.unitList, id);
        thumb.Tap("EnterBtn", "MessageBox/enterBtn");
        thumb.Spot<GrowthEffect>(show => show.IsWaiting);
        thumb.Game.TapAt(Screen.Rect.Centre);
        thumb.Game.WaitUntil(() => thumb.Game.Find<GrowthFilm>() == null);
    }
}
