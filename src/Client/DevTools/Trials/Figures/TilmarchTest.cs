namespace Yorunami.Client;

/// <summary>Has buttons that shoot a flying effect, and others that begin a long piece of work spread over many frames.</summary>
public sealed class TilmarchTest : Test
{
    private const int Entries = 1_000_000, EntriesAFrame = 10_000, ProbedFrames = 50;

    private static readonly PerHost<TilmarchTest?> Latest = new();

    public Template effectTemplate = null!;

    /// <summary>True makes the effect follow a moving target from the next shot on. False changes nothing.</summary>
    public bool isHomingMove;
    public int effectSpeed;
    public SceneObject Target = null!;

    /// <summary>The object at which the effect starts, and to which it returns after it has arrived.</summary>
    public SceneObject current = null!;

    public static TilmarchTest? Inst => Latest.Value;

    /// <summary>Up to a million texts without a meaning, by their keys. <see cref="InitDictionarya"/> adds them.</summary>
    public Dictionary<string, string> tempa { get; } = [];

    /// <summary>The flying effect, or null before the first shot.</summary>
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
        effectSettings.Target = Target;
        effectSettings.MoveSpeed = effectSpeed;
        if (isHomingMove) effectSettings.IsHomingMove = true;
    }

    /// <summary>Fills a dictionary with a million texts, some in each frame, and forgets it.</summary>
    public IEnumerable<Wait> InitDictionary() => Fill([]);

    public IEnumerable<Wait> InitDictionarya() => Fill(tempa);

    /// <summary>Logs the game's clock, in seconds, in each of the next frames.</summary>
    public IEnumerable<Wait> TestFrame()
    {
        for (var i = 0; i < ProbedFrames; i++)
        {
            // As errors, the times also appear in the terminal, which leaves out ordinary information.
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

    // The buttons of the scene call these. Only one trial runs at a time, because the dictionaries take some hundred megabytes
    // each.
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
