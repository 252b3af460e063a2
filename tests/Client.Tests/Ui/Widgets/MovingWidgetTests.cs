/*
 * Runs widgets that move over time and checks them at chosen moments: part of the way, at the end,
 * and after being stopped, reset or replaced. Host.Step advances by frames and Host.Run by
 * seconds, so the expected numbers hang on the durations built into the widgets. Widgets that
 * remove themselves are checked by comparing a kept reference with null, which is true once the
 * object has been destroyed.
 */
namespace Yorunami.Client.Tests;

public class MovingWidgetTests : WidgetTest
{
    [Fact]
    public void TheLoadingBarWorksOffItsQueueAndCompletesOnce()
    {
        var bar = Bar();
        var completions = 0;
        bar.OnCompleteCallBack = () => completions++;
        // The values wait in a queue, so after 20 frames the bar still shows the first, 30%. Both
        // 1.2 and 1 mean full, yet completion must be reported once.
        foreach (var value in new[] { 0.3f, 0.6f, 1.2f, 1 }) bar.SetValue(value);
        Host.StepFrames(20);
        Assert.Equal("読み込み中… 30%", bar.loadProgressText.Value);
        Host.Run(0.6);
        // Completion waits until the queue has been worked off, although the full value was set
        // long before.
        Assert.Equal(0, completions);
        Host.Run(0.5);
        Assert.Equal((1, 200), (completions, bar.rectTransform.Width));
    }

    [Fact]
    public void TheLoadingBarKeepsUpWithAValueInEveryFrame()
    {
        var bar = Bar();
        for (var file = 1; file <= 300; file++)
        {
            bar.SetValue(file / 301f);
            Host.Step();
        }
        // The last value is 300 / 301, about 99.7%. A bar that gave each value a full move of its
        // own would be far behind after one value in every frame.
        Assert.InRange(bar.ShownPercent, 96, 99);
    }

    [Fact]
    public void AResetStopsTheMoveOfTheLastLoading()
    {
        var bar = Bar();
        bar.SetValue(1);
        Host.Run(0.5);
        bar.Reset();
        // Gives the move that was under way enough time to go on. A width other than 0 would show
        // that it outlived the reset.
        Host.Run(1);
        Assert.Equal(0, bar.rectTransform.Width);
        Assert.Empty(Host.Errors);
    }

    /// <summary>
    /// 25.01% goes up to 25.1%, while 25% stays as it is. The float 0.3 is slightly above 0.3 and
    /// must still give 30%, so the rounding has to tolerate that error. Values above 1 are held at
    /// 100%.
    /// </summary>
    [Theory]
    [InlineData(0.25f, "25%")]
    [InlineData(0.2501f, "25.1%")]
    [InlineData(0.3f, "30%")]
    [InlineData(7, "100%")]
    public void APercentageIsRoundedUpToATenth(float value, string text)
    {
        var bar = Make<FillAmountBar>("<Kit.Bar with='FillAmountBar' imageBar='fill' progressText='label'/>");
        bar.SetValue(value);
        Assert.Equal(text, bar.progressText.Value);
    }

    [Fact]
    public void AButtonIsGreyFromTheMomentItIsSwitchedOffAndGetsItsLookBack()
    {
        var look = Make<ButtonFace>("<Kit.MainButton/>");
        var before = (look.face.Sprite, look.label.Color, look.label.Style);
        look.button.Interactable = false;
        // No frame has run since the switch, so the grey sprite and the hidden wave must be set
        // within the call.
        Assert.True(look.face.Sprite == look.disabledSprite && !look.wave!.Owner.IsActive);
        look.button.Interactable = true;
        Assert.Equal(before, (look.face.Sprite, look.label.Color, look.label.Style));
    }

    [Fact]
    public void AMarqueeLoopsOnlyATextThatIsTooLong()
    {
        var marquee = Make<AutoScrollText>("<Kit.Marquee at='100 30' Gap='36'/>");
        marquee.text = "あいうえおかきくけこさし";
        Host.Run(3);
        marquee.Pause();
        Host.Run(5);
        // The text starts at -50, the left edge of a widget 100 wide. It has moved 120, and the
        // five seconds of pause added nothing.
        Assert.Equal(-50 - 120, marquee.count.LocalPosition.X, 1f);
        marquee.Play();
        Host.Run(4.5);
        // After a further 4.5 seconds the offset is smaller than before, so the text has passed
        // the end of its loop and started another.
        Assert.Equal(-50 - 60, marquee.count.LocalPosition.X, 1f);
        marquee.text = "あ";
        Host.Run(1);
        // A text that fits goes back to the left edge and leftText is switched off.
        Assert.Equal((-50, false), (marquee.count.LocalPosition.X, marquee.leftText.Owner.IsActive));
    }

    [Fact]
    public void ANoticeReplacesTheRunningOneAndLeavesWhenItHasPassed()
    {
        Host.Provide<IHttpDriver>(new NoAnswer());
        SceneConstant.sceneController = Root.Add<SceneController>();
        MessageBoxManage.GetInstance().showSrollText("first");
        MessageBoxManage.GetInstance().showSrollText("second");
        var notice = Assert.Single(Root.GetAllInTree<NoticeScroll>());
        Assert.True(notice.text.Contains("second") && notice.Icon.ScreenRect.X >= 1135);
        var right = float.MaxValue;
        // The condition notes the right edge in each frame. Once the notice is gone, the first
        // half is true and right keeps its last measure. The bound of -99 ends the wait if the
        // notice never leaves, and the range check then fails.
        Assert.True(Host.RunUntil(() => notice == null || (right = notice.showText.Transform.ScreenRect.Max.X) < -99));
        Assert.InRange(right, 0, 3);
    }

    [Fact]
    public void OneSweepOfTheShineTakesFiftyFramesAndLeavesNoMaterial()
    {
        var image = Make<Image>("<Image/>");
        var shine = image.Owner.Add<LightShakeEffect>().Init(0.03f, AnimType.X, -0.5f, 0.3f, false, 0, 0);
        Host.StepFrames(49);
        // The start point moves by 0.03 a frame, so 49 frames give -1.47. The fiftieth reaches the
        // end, where the effect and its material must both be gone.
        Assert.Equal(-1.47f, image.Material!.Get("_StartPoint"), 0.001f);
        Host.Step();
        Assert.True(shine == null && image.Material is null);
    }

    [Fact]
    public void ABurstStartsOverAfterAStopAndHidesAtItsEnd()
    {
        var burst = Make<ImageA0ToA1ToScaleChangeEff>("<ImageA0ToA1ToScaleChangeEff with='Image'/>");
        burst.Play();
        Host.Run(0.4);
        burst.Stop();
        Host.Run(1);
        // A second after the stop the alpha is still part of the way, so Stop freezes the burst
        // where it was.
        Assert.InRange(burst.target!.Alpha, 0.5f, 0.9f);
        burst.Play();
        Host.Run(1.1);
        // Had Play gone on from the 0.4 seconds already run, the burst would be at 1.5 seconds and
        // hidden. It is still visible at 1.1 and ends before 1.3, so it started over.
        Assert.True(burst.Owner.IsActive && burst.Transform.LocalScale.X > 1.2f);
        Host.Run(0.2);
        Assert.Equal((false, Vector3.One), (burst.Owner.IsActive, burst.Transform.LocalScale));
    }

    [Fact]
    public void TapMarksAreReusedAndNeverTakeATouch()
    {
        var marks = Make<MouseClickEffect>("<Kit.TapMarks/>").Owner;
        Host.Step();
        for (var i = 0; i < 5; i++) Tap(new Vector2(100, 200));
        Assert.Equal(5, marks.Children.Count(mark => mark.IsActive));
        // Five marks lie at this point, and still no graphic is found there to take a touch.
        Assert.Null(Input.GraphicAt(new Vector2(100, 200)));
        Host.Run(2.1);
        Tap(new Vector2(68, 20));
        // Of the five marks three are kept once they have run out, and the new tap uses one of
        // those instead of making a sixth.
        Assert.Equal(3, marks.Children.Length);
        var reused = marks.Children.Single(mark => mark.IsActive);
        // The place counts from the middle of a screen of 1136 by 640: 68 - 568 = -500 and 20 -
        // 320 = -300.
        Assert.Equal(new Vector3(-500, -300, -500), Vector3.Round(reused.Transform.LocalPosition));
    }

    [Fact]
    public void AWrappedLinkIsClickedOnBothLinesAndSparePicturesAreSwitchedOff()
    {
        const string Star = "<quad name=icon/star size=20 width=1 />";
        var text = Make<LinkImgText>("<LinkImgText at='0 0 100 200' size='20' wrap='true' alignment='UpperLeft'/>");
        var clicked = new List<string>();
        text.onHrefClick.Add(clicked.Add);
        // Two stars make two pictures. The next text has one star, so the second picture becomes
        // spare and must be switched off, not left on show.
        text.Value = Star + Star;
        text.Value = $"{Star}あ<a href=ShowUnit>いうえおか</a>き<a href=ShowDisc>く</a>";
        // At size 20 a line of 100 holds five characters, so the first link runs from the first
        // line into the second. The taps at (30, 15) and (50, 45) hit plain text between the links
        // and must report nothing. The heights are measured from the top, hence 640 - y.
        foreach (var (x, y) in new[] { (30, 15), (90, 15), (10, 45), (50, 45), (70, 45) }) Tap(new Vector2(x, 640 - y));
        Assert.Equal(["ShowUnit", "ShowUnit", "ShowDisc"], clicked);
        var pictures = text.Owner.GetAllInTree<Image>();
        Assert.Equal([true, false], pictures.Select(picture => picture.Enabled));
        Assert.Equal(new Vector2(10, 625), Vector2.Round(pictures[0].Transform.ScreenRect.Centre));
    }

    private static ProgressBar Bar()
    {
        var bar = Make<ProgressBar>("""
            <ProgressBar maxSize='200'>
              <Object name='rectTransform'/><Text name='loadProgressText'/><Text name='downLoadProgressText'/>
            </ProgressBar>
            """);
        // Brings the bar to its empty state before a test sets values. The full width is the
        // maxSize of 200.
        bar.Reset();
        return bar;
    }
}
