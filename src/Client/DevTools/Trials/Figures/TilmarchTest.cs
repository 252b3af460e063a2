namespace Yorunami.Client;

/// <summary>Fires one flying effect again and again, and tries how work is spread over frames.</summary>
public sealed class TilmarchTest : Test
{
    private const int Entries = 1_000_000, EntriesAFrame = 10_000, ProbedFrames = 50;

    private static readonly PerHost<TilmarchTest?> Latest = new();

    public Template effectTemplate = null!;
    public bool isHomingMove;
    public int effectSpeed;
    public SceneObject Target = null!;

    /// <summary>Where the shot starts and returns to.</summary>
    public SceneObject current = null!;

    public static TilmarchTest? Inst => Latest.Value;

    public Dictionary<string, string> tempa { get; } = [];

    public SceneObject? currentGo { get; private set; }

    public EffectSettings effectSettings { get; private set; } = null!;

    public void InstanceEffect()
    {
        if (currentGo == null)
        {
            currentGo = effectTemplate.Copy();
            currentGo.Transform.Position = current.Transform.Position;
            effectSettings = currentGo.GetOrAdd<EffectSettings>();
            effectSettings.EffectDeactivated += effectSettings_EffectDeactivated;
        }

        currentGo.SetActive(true);
        (effectSettings.Target, effectSettings.MoveSpeed) = (Target, effectSpeed);
        effectSettings.IsHomingMove |= isHomingMove;
    }

    public IEnumerable<Wait> InitDictionary() => Fill([]);

    public IEnumerable<Wait> InitDictionarya() => Fill(tempa);

    public IEnumerable<Wait> TestFrame()
    {
        for (var i = 0; i < ProbedFrames; i++)
        {
            EngineLog.Error("A1:" + ((float)Clock.Time).General());
            yield return Wait.NextFrame;
        }
    }

    protected override void OnCreated() => Latest.Value = this;

    private static IEnumerable<Wait> Fill(Dictionary<string, string> map)
    {
        for (var i = 0; i < Entries; i++)
        {
            map[$"{i}a"] = $"dfakjsdfkajsdlfjals{i}jdfjasdfjasjdfkljafjoiweroijdvnxgheqjrofn{i}";
            if (i % EntriesAFrame == 0) yield return Wait.NextFrame;
        }
        EngineLog.Info("finish");
    }

    private void effectSettings_EffectDeactivated(object? sender, EventArgs e)
    {
        EngineLog.Error(nameof(effectSettings_EffectDeactivated));
        currentGo!.Transform.Position = current.Transform.Position;
        currentGo.SetActive(false);
    }

    // For the scene's buttons. One trial at a time: each of the first two takes some hundred megabytes.
    private void RunDictionary() => Run(InitDictionary());

    private void RunDictionarya() => Run(InitDictionarya());

    private void RunFrameProbe() => Run(TestFrame());

    private void Run(IEnumerable<Wait> trial)
    {
        StopRoutines();
        StartRoutine(trial);
    }

    private void SwitchHoming(bool isOn) => isHomingMove = isOn;
}
