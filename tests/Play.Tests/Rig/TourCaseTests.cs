/*
 * Tries the tour's cases on a small screen that is broken in one chosen way. Each row of the
 * theory names a flaw, the case that must fail and words from its message; Examine shows the
 * screen at a stop, runs the cases on it and gathers the failures. The nested view reads its flaw
 * while it is built, opened, tapped and closed, and misbehaves at that point alone. The messages
 * quote the names of its class, parts and methods, so renaming those breaks the expectations.
 */
namespace Yorunami.Play.Tests;

/// <summary>The tour's cases find the faults that they are there for, and pass what is sound.</summary>
public sealed class TourCaseTests
{
    public enum Flaw
    {
        None,
        BareKey,
        TooLong,
        Masked,
        Overlapping,
        /// <summary>
        /// Sound in spite of its place here: the plate hides the title completely, so the note that
        /// lies over both must not be reported as an overlap.
        /// </summary>
        CoveredByAPlate,
        MissingPicture,
        DeafToBack,
        RowsPileUp,
        ListensAgain,
        ListenerLeftBehind,
        ButtonThrows,
        LockedByARefusal,
        PaysTwice,
    }

    [Theory]
    [InlineData(Flaw.None, "", "")]
    [InlineData(Flaw.CoveredByAPlate, "", "")]
    [InlineData(Flaw.BareKey, "looks", "\"wangluocuowu\" (Flawed/title) is a bare key")]
    [InlineData(Flaw.TooLong, "looks", "px out of its box")]
    [InlineData(Flaw.Masked, "looks", "to a mask")]
    [InlineData(Flaw.Overlapping, "looks", "(Flawed/note) overlaps \"こんばんは\"")]
    [InlineData(Flaw.MissingPicture, "looks", "lacks its picture Game/CommonUI/nothing")]
    [InlineData(Flaw.DeafToBack, "is left", "left by the back key")]
    [InlineData(Flaw.RowsPileUp, "opens again", "/Flawed, from")]
    [InlineData(Flaw.ListensAgain, "opens again", "a listener of Clicked of Button")]
    [InlineData(Flaw.ListenerLeftBehind, "is left", "Flawed.Hear of 'flaw' is left behind")]
    [InlineData(Flaw.ButtonThrows, "monkey", "the button is broken")]
    [InlineData(Flaw.LockedByARefusal, ApiPaths.SHOP_BUYING + " refused", "led home")]
    [InlineData(Flaw.PaysTwice, ApiPaths.SHOP_BUYING + " late", "A second tap")]
    public void AFlawFailsItsCase(Flaw flaw, string failedCase, string words)
    {
        var failures = Examine(flaw);

        // Other cases may fail as well, since only the named one is looked at. If that one has
        // passed, the lookup throws and the test fails too.
        if (failedCase == "") Assert.Empty(failures);
        else Assert.Contains(words, failures[failedCase]);
    }

    // Runs the tour's cases on a screen with that flaw. Returns the failures by the names of their cases.
    private static Dictionary<string, string> Examine(Flaw flaw)
    {
        var stop = Stop.At<Flawed>($"flawed-{flaw}").As(Prepared.PastTutorial).Do(_ => Flawed.Show(flaw)).After(0.2)
            .Sends("save", "saveBtn");
        // The two flaws of the request show up only when a request is refused or late, so they
        // skip the screen cases. The sound screen goes through both kinds.
        var verdicts = flaw is Flaw.LockedByARefusal or Flaw.PaysTwice ? [] : new ScreenCases(stop).Run();
        if (flaw is Flaw.None or Flaw.LockedByARefusal or Flaw.PaysTwice) verdicts.AddRange(new RequestCases(stop).Run());
        return verdicts.Where(verdict => verdict.Failure is not null)
            .ToDictionary(verdict => verdict.Case, verdict => verdict.Failure!);
    }

    // A screen with one flaw, which is there on purpose.
    private sealed class Flawed : GameView
    {
        private const int UnitPlaces = 310027;

        private Flaw flaw;
        private Button save = null!;
        /// <summary>
        /// Set for LockedByARefusal alone. While it is true, the back key and the save button do
        /// nothing, and only the callback of the request clears it.
        /// </summary>
        private bool isSaving;

        public static void Show(Flaw flaw)
        {
            var view = SceneConstant.UIContainer.Find(nameof(Flawed))?.Get<Flawed>() ?? Build(flaw);
            // These two lines run at each opening, also when the view is found again. So the
            // second opening leaves two rows, or two tap sounds on the button, where the first
            // left one.
            if (flaw == Flaw.RowsPileUp) view.Part("row", y: -200);
            if (flaw == Flaw.ListensAgain) view.save.Clicked.Add(UiSound.Tap);
            view.Open();
        }

        // Kept between openings, as the pool keeps a view.
        public override void Close()
        {
            MarkClosed();
            ViewStackController.GetInstance().pushStack.Remove(this);
            Hide();
            // The object goes, but Hear stays registered for "flaw", because nothing here removes
            // it.
            if (flaw == Flaw.ListenerLeftBehind) Owner.Destroy();
        }

        protected override void OnBackKey()
        {
            if (flaw != Flaw.DeafToBack && !isSaving) Close();
        }

        private static Flawed Build(Flaw flaw)
        {
            var root = new SceneObject(nameof(Flawed), SceneConstant.UIContainer);
            root.Transform.FillParent();
            root.Add<Image>();
            var view = root.Add<Flawed>();
            // Must come before Furnish, which chooses the parts by the flaw.
            view.flaw = flaw;
            view.Furnish();
            return view;
        }

        private void Furnish()
        {
            var title = Part("title", y: 100).Add<Text>();
            title.Value = flaw switch { Flaw.BareKey => "wangluocuowu", Flaw.TooLong => new string('長', 12), _ => "こんばんは" };
            if (flaw == Flaw.Masked) title.Transform.AnchoredPosition = new Vector2(-520, 100);
            if (flaw == Flaw.CoveredByAPlate) Part("plate", y: 100).Add<Image>();
            // Parts are 30 high. At 108 the note spans 93 to 123 and cuts into the title's 85 to
            // 115; at 60 it ends at 75, 10 below the title. It is added after the plate, so that
            // it lies on top.
            Part("note", y: flaw is Flaw.Overlapping or Flaw.CoveredByAPlate ? 108 : 60).Add<Text>().Value = "おやすみ";
            if (flaw == Flaw.MissingPicture) Part("face", y: 0).Add<GameImage>().ResetSprite("CommonUI", "nothing");
            if (flaw == Flaw.ListenerLeftBehind) EngineEventManager.GetInstance().AddEventListener("flaw", Hear);

            save = Part("saveBtn", y: -100).Add<Image>().Owner.Add<Button>();
            save.Clicked.Add(Save);
        }

        private SceneObject Part(string name, float y)
        {
            var part = new SceneObject(name, Owner);
            part.Transform.Size = new Vector2(200, 30);
            part.Transform.AnchoredPosition = new Vector2(0, y);
            return part;
        }

        private void Save()
        {
            if (flaw == Flaw.ButtonThrows) throw new InvalidOperationException("the button is broken");
            if (isSaving) return;
            isSaving = flaw == Flaw.LockedByARefusal;
            SceneConstant.UIContainer.Ask<ShopBuyAPI>(request =>
            {
                request.requestFunction(UnitPlaces);
                // Without the loading view, and with isSaving left false, a second tap sends a
                // second request while the first answer is late.
                request.needLoadingView = flaw != Flaw.PaysTwice;
            }).Then(() => isSaving = false);
        }

        private void Hear(EngineEvent e) => Hide();
    }
}
