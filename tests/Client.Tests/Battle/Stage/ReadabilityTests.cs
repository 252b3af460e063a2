/*
 * Plays arena battles with the same heroes on both sides and checks, while they run, the
 * rectangles that figures, numbers and marks take up on the screen. The judging methods assert
 * inside the condition given to Until, so a battle stops at the first bad picture. PictureOf and
 * Overlaps do the geometry for them. Shorter tests halt a battle and look at a single arrangement,
 * such as healing above damage or the bars of a small unit.
 */
namespace Yorunami.Client.Tests;

/// <summary>
/// Tests that one can always see in a battle who hits whom, and for how much. Whole battles are watched for that.
/// </summary>
public sealed class ReadabilityTests : DrawnTest
{
    private const int Chirin = BattleSetUp.Chirin, Ruri = 200911;

    /// <summary>
    /// Searches the tree anew at each use, so the result holds the numbers that exist at that
    /// moment.
    /// </summary>
    private static IEnumerable<FloatingText> Numbers => BattleUIManage.instance!.Owner.GetAllInTree<FloatingText>();

    [Theory]
    [InlineData(4), InlineData(6), InlineData(8)]
    public void NobodyHidesABlowAndNoNumberCoversAnotherOrLeavesItsUnit(int aSide)
    {
        int[] heroes = [Homura, Suzuna, Chirin, Ruri, Yoru, Homura - 2, Chirin + 1, Akari];
        BattleSetUp.Arena(BattleSetUp.Team(30, heroes[..aSide]), BattleSetUp.TeamOf(2, 30, heroes[..aSide]));
        using var battle = BattleTheatre.Start(Host).Begin();
        battle.Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        var blowsAtBackRow = 0;
        var mostNumbers = 0;
        var judged = default(SkillEmitter);

        battle.Until(() =>
        {
            battle.FireUnionSkill();
            // Picks the last living enemy whenever there is no target, which draws blows to the
            // back row. The first enemy stands in when all are dead.
            if (battle.Manager.battleContext.LivingDefaultTarget is null)
                HeadlessBattle.Touch(battle.Enemies.FindLast(unit => !unit.IsDead) ?? battle.Enemies[0]);
            mostNumbers = Math.Max(mostNumbers, JudgeNumbers());
            if (battle.Manager.battleShow!.Current is { } action && action != judged && HasLandedABlow(action))
            {
                judged = action;
                JudgeBlow((UnitFigure)action.Performers[0].Figure, (UnitFigure)action.Targets[0].Figure);
                if (action.Targets[0].Transform.Position.Z > 1) blowsAtBackRow++;
            }

            return battle.IsWon is not null;
        });

        // Without a blow at the back row and enough numbers at once, the checks above would have
        // had nothing to find fault with, and the test would pass without meaning.
        Assert.True(blowsAtBackRow > 0 && mostNumbers >= aSide, $"{blowsAtBackRow} blows, {mostNumbers} numbers");
    }

    [Fact]
    public void AHealingStandsAboveTheDamageThatIsStillThere()
    {
        using var battle = StartManual(110101, level: 1, Minamo);
        var hero = Side(isFriend: true).Single().Unit;

        hero.SetHpBar(-98, EElementalStatus.ORDINARY);
        Host.Run(0.2);
        hero.SetHpBar(29, EElementalStatus.ORDINARY);
        Host.Run(0.2);

        var boxes = Numbers.ToDictionary(number => number.words.Value, number => number.Box);
        // Y grows upwards here: if the damage ends at 300, the healing must begin between 300 and
        // 320.
        Assert.InRange(boxes["+29"].Y - boxes["98"].Max.Y, 0, 20);
    }

    [Fact]
    public void TheBarsOfASmallUnitInTheBackRowKeepClearOfThoseBeforeIt()
    {
        var small = MasterDataManage.All<MUnit>().First(unit => unit.structureData!.path.Contains("otama")).id;
        using var battle = StartManual(110101, level: 1, Homura, small, Minamo, small + 100000);

        Assert.Empty(Overlaps([.. battle.Hud.Owner.GetAllInTree<UnitPlate>().Select(plate => plate.Transform.ScreenRect)]));
    }

    [Fact]
    public void NoButtonHidesHowTheElementsStand()
    {
        int[] four = [Homura, Suzuna, Chirin, Akari];
        BattleSetUp.Arena(BattleSetUp.Team(30, four), BattleSetUp.TeamOf(2, 30, four));
        using var battle = BattleTheatre.Start(Host).Begin();
        battle.Manager.SetAutomatic(EBattleOperationMode.SEMI_AUTOMATIC);
        // Waits until the controls are fully shown, since the marks are compared with the places
        // they take up.
        Assert.True(Host.RunUntil(() => battle.Hud.Owner.GetInTree<HudControls>()?.group.Alpha == 1, frames: 600));
        var corner = battle.Hud.Owner.GetInTree<UnitPlates>()!.covers;

        foreach (var enemy in battle.Enemies)
        {
            HeadlessBattle.Touch(enemy);
            Host.Run(0.1);
            // Single also makes sure that exactly one mark is active after the touch.
            var mark = battle.Hud.Owner.GetAllInTree<TargetMark>().Single(mark => mark.Owner.IsActive).Transform.ScreenRect;
            Assert.DoesNotContain(corner, part => part.ScreenRect.Overlaps(mark));
        }
    }

    [Fact]
    public void AFallenHeroStaysInSightAndAFallenEnemyDoesNot()
    {
        using var battle = StartManual(110307, level: 1, Homura, Minamo);
        var hero = Side(isFriend: true).First();
        var enemy = Side(isFriend: false).First();

        hero.Die();
        enemy.Die();

        // False means that the hero never began to fade in 180 frames. The same frames give the
        // enemy time to vanish, so this check must come before the next.
        Assert.False(Host.RunUntil(() => ModelOf(hero).Fade < 1, frames: 180));
        Assert.Equal(0, ModelOf(enemy).Fade);
    }

    /// <summary>
    /// Lets through only a running blow at a single opponent whose number has just appeared,
    /// because the two fighters stand together at that moment.
    /// </summary>
    private static bool HasLandedABlow(SkillEmitter action)
    {
        if (action.IsOver || action.IsUnionSkill || action.Skill.skillEmitterType != SkillEmitterType.Rival) return false;
        if (action.Targets is not [var target] || target.IsFriend == action.Performers[0].IsFriend) return false;

        return Numbers.Any(number => number.Unit == target && IsNew(number));
    }

    /// <summary>
    /// A number is new while it is still enlarged. The first character must be a digit, which
    /// leaves out healings such as "+29".
    /// </summary>
    private static bool IsNew(FloatingText number) => number.body.LocalScale.X > 1.2f && char.IsDigit(number.words.Value[0]);

    private static void JudgeBlow(UnitFigure attacker, UnitFigure target)
    {
        foreach (var bystander in Stage.Figures.Where(other => other.IsStanding && other != attacker && other != target))
        {
            // A smaller Z is nearer to the viewer. Somebody at 0.5 can hide a fighter at 1.5, but
            // somebody at 2 can't and isn't compared.
            foreach (var fighter in new[] { attacker, target }.Where(fighter => bystander.Feet.Z < fighter.Feet.Z))
                Assert.False(PictureOf(fighter).Overlaps(PictureOf(bystander)), $"{bystander.Owner} hides {fighter.Owner}");
        }
    }

    private static int JudgeNumbers()
    {
        var numbers = Numbers.ToList();
        Assert.Empty(Overlaps(numbers.ConvertAll(number => number.Box)));
        foreach (var number in numbers)
        {
            var unit = PictureOf((UnitFigure)number.Unit.Figure);
            // The middle of a number must stay within the width of its unit, so that one can tell
            // whom it belongs to.
            Assert.InRange(number.Transform.ScreenRect.Centre.X, unit.X, unit.Max.X);
        }

        return numbers.Count;
    }

    /// <summary>
    /// Compares each box only with those before it, so that no box meets itself and each pair comes
    /// once: three boxes give (1, 0), (2, 0) and (2, 1).
    /// </summary>
    private static IEnumerable<(Rect, Rect)> Overlaps(List<Rect> boxes) =>
        boxes.SelectMany((box, index) => boxes.Take(index).Where(box.Overlaps).Select(other => (box, other)));

    /// <summary>
    /// Spans the rectangle from the lower left to the upper right corner of the figure's measures
    /// at its feet, so it doesn't change with the pose.
    /// </summary>
    private static Rect PictureOf(UnitFigure unit) => Rect.Between(
        Stage.Camera.Lens.WorldToScreen(unit.Feet - new Vector3(unit.HalfWidth, 0, 0)).AsVector2(),
        Stage.Camera.Lens.WorldToScreen(unit.Feet + new Vector3(unit.HalfWidth, unit.Height, 0)).AsVector2());
}
