/*
 * Gathers the team's union skills once, at the start, and steps through them in a circle. Turn
 * folds the card flat, changes its skill while nothing of it can be seen, and unfolds it again.
 */
namespace Yorunami.Client;

/// <summary>Shows the team's union skills on a single card. Turning the card over shows the next skill.</summary>
public sealed class CombinedSkillBar : Component
{
    private const float HalfTurnSeconds = 0.09f;

    [Wired] public SceneObject content = null!, turnBtn = null!;
    [Wired] public BattleCombinedSkillItem card = null!;
    [Wired] public Counter place = null!;

    private List<UnionSkillData> skills = [];
    private int shown;

    private static SkillManager Bar => SkillManager.GetInstance();

    public void Turn()
    {
        if (Bar.isChangeMove || Bar.isWaitUse) return;
        // Set until the card is fully open again. Meanwhile another turn is refused, and the card
        // ignores taps.
        Bar.isChangeMove = true;
        UiSound.Swipe();
        Fold(0).OnComplete(() =>
        {
            // With three skills, the index goes 0, 1, 2 and back to 0.
            Show((shown + 1) % skills.Count);
            Fold(1).OnComplete(() => Bar.isChangeMove = false);
        });
    }

    protected override void OnStarted()
    {
        var slots = BattleData.GetInstance().unionSkillDatas;
        // Empty slots are dropped, and so are skills without a unitSkill, which the card would
        // read unchecked.
        skills = [.. slots.OfType<UnionSkillData>().Where(skill => skill.skillData?.unitSkill != null)];
        content.SetActive(skills.Count > 0);
        turnBtn.SetActive(skills.Count > 1);
        if (skills.Count > 0) Show(0);
    }

    private Tween Fold(float height) => card.Transform.TweenScale(new Vector3(1, height, 1), HalfTurnSeconds).Unscaled();

    private void Show(int index)
    {
        shown = index;
        card.Show(skills[index]);
        place.Show(index + 1, skills.Count);
    }
}
