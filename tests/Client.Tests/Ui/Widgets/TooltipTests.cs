/*
 * Shows tooltips by filling a TipsData and calling Show, then inspects the one that the shared
 * TipsManage currently holds. They go away again through a posted HIDE_TIPS, a tap or the release
 * of a pressed item, and the tests check which of these work and when. The constructor loads the
 * game's content before each test, since skills and items are looked up by id. The last tests
 * cover item cells and the count badge.
 */
namespace Yorunami.Client.Tests;

public class TooltipTests : WidgetTest
{
    private const int Postcard = 30001, SkillOfFifteenSeconds = 20016;

    public TooltipTests() => LoadGameContent();

    private static Tips? Shown => TipsManage.GetInstance().tips;

    /// <summary>
    /// The position's y is the lower edge plus 100. A finger at (560, 300) would carry the tooltip
    /// over the edge, so it is held at (328, 200); a finger in the centre leaves it at (0, 100).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(-560, -400, -328, -300)]
    [InlineData(560, 300, 328, 100)]
    public void ItStandsOnTheFingerButWithinTheScreen(float fingerX, float fingerY, float x, float lowerEdge)
    {
        Press(fingerX, fingerY);
        new TipsData { data = new string('あ', 400) }.Show();
        Assert.Equal(new Vector3(x, lowerEdge + 100, -600), Vector3.Round(Shown!.Transform.LocalPosition));
    }

    [Fact]
    public void AnOrdinaryOneIsMeasuredAfreshWhateverWasShownBefore()
    {
        var request = new TipsData { data = "行動力は3分ごとに1回復します。" };
        request.Show();
        var size = Shown!.bg.Transform.Size;
        new TipsData { type = TipsType.Item }.Show();
        request.Show();
        // Shown is read again here, after the item tooltip came between, so a size left over from
        // that one would differ from the remembered size.
        Assert.Equal(size, Shown.bg.Transform.Size);
        Assert.True(Shown.LabelTxt.PreferredWidth <= Shown.LabelTxt.Transform.Width);
    }

    /// <summary>
    /// Seconds are cut, not rounded: 3.7 shows as 3. A cooldown of zero adds nothing to the
    /// description.
    /// </summary>
    [Theory]
    [InlineData(3.7f, "(待ち時間<color=#00FF00FF>3</color>秒)")]
    [InlineData(99, "(待ち時間<color=#FF0000FF>99</color>秒)")]
    [InlineData(0, "")]
    public void ASkillShowsItsCooldown(float seconds, string ending)
    {
        var skill = MasterDataManage.Require<MActiveSkill>(SkillOfFifteenSeconds);
        new TipsData { type = TipsType.Skill, data = skill, skillCD = seconds }.Show();
        Assert.Equal(skill.description + ending, Shown!.LabelTxt.Value);
    }

    [Fact]
    public void ContentOfTheWrongKindShowsEmptyTexts()
    {
        foreach (var type in Enum.GetValues<TipsType>())
        {
            new TipsData { type = type, data = 42 }.Show();
            Assert.Equal("", Shown!.LabelTxt.Value);
        }
        // However many were shown in a row, only one tooltip may be left in the tree.
        Assert.Single(Root.GetAllInTree<Tips>());
    }

    [Fact]
    public void ADelayedHideRemovesItsOwnTooltipButNotANewerOne()
    {
        new TipsData { data = "old", delayHideTime = 0.5f }.Show();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        Host.Run(0.3);
        new TipsData { data = "new", delayHideTime = 0.5f }.Show();
        // The old tooltip's hide falls due 0.2 seconds into this run. The full scale asserted next
        // shows that it hasn't begun to shrink the new one either.
        Host.Run(1);
        Assert.Equal(("new", Vector3.One), (Shown!.LabelTxt.Value, Shown.Transform.LocalScale));
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        Host.Run(0.6);
        Assert.Null(Root.Find("NowTips"));
    }

    [Fact]
    public void TheScreenBehindClosesItOnlyWhenAsked()
    {
        var closings = 0;
        var request = new TipsData { type = TipsType.Skill, pos = Vector3.Zero, isHideHitPanel = true, isHitHide = false };
        request.CallBackEvent = () => closings++;
        request.Show();
        Tap(new Vector2(5, 5));
        // Gives a closing wrongly started by the first tap time to finish before the button is
        // tried.
        Host.Run(0.5);
        Tap(Shown!.closeBtn);
        Assert.Equal((1, null), (closings, Shown));
        request.isHitHide = true;
        request.Show();
        Tap(new Vector2(5, 5));
        Assert.Equal((2, null), (closings, Shown));
    }

    [Theory]
    [InlineData(5, "3/5", 0)]
    [InlineData(3, "3/3", 150 / 255f)]
    public void AnItemShowsWhatIsOwnedAndItsTooltipWhilePressed(int needed, string text, float green)
    {
        // The owned 3 comes from this list, which must be set before SetData; the item passed
        // there brings only the needed number.
        DataManage.GetInstance().propList = [new PropData { mItemId = Postcard, num = 3 }];
        var item = Make<PropItem>("<Kit.PropItem/>");
        item.SetData(new PropData { mItemId = Postcard, needNum = needed }, isShowNeedNum: true);
        Assert.Equal((text, green), (item.numTxt.Value, item.numTxt.Color.G));
        Host.Step();
        Press();
        Assert.Null(Shown);
        // The tooltip needs a second frame of pressing, as Press itself steps just one.
        Host.Step();
        Assert.Equal("赤のはがき", Shown!.itemNameTxt.Value);
        Release();
        Assert.Null(Shown);
    }

    [Fact]
    public void AReusedRewardCellShowsOnlyItsLatestCount()
    {
        InstallPacked("Game/Mission/UIPrefab");
        var cell = ResoucesManage.LoadPrefab<NormalItemControl>("Game/Mission/UIPrefab/ItemNormal", Root)!;
        // One cell takes all five in turn, so a text left enabled by an earlier kind would appear
        // as a second count.
        var rewards = new[] { (Postcard, 30, 2), (0, 64, 500), (20001, 20, 3), (BattleSetUp.Minamo, 10, 4), (0, 63, 5) };
        foreach (var (id, type, count) in rewards)
        {
            cell.SetItem(id, type, count);
            Assert.Equal([$"×{count}"], cell.Owner.GetAllInTree<Text>().Where(text => text.Enabled).Select(text => text.Value));
            Assert.All(cell.Owner.GetAllInTree<GameImage>(), icon => Assert.NotNull(icon.Sprite));
        }
    }

    [Fact]
    public void ABadgeShowsFromOneOnAndWidens()
    {
        var badge = Make<NumberTips>("<Kit.CountBadge/>");
        badge.SetMsgNum(0);
        Assert.False(badge.Owner.IsActive);
        badge.SetMsgNum(120);
        Host.Step();
        Assert.True(badge.Owner.IsActive && badge.Transform.Width > 35);
    }
}
