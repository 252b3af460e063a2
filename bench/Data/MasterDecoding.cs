using CsvHelper;
using Yorunami.Client;

namespace Yorunami.Bench;

/// <summary>
/// The time that it takes to decode every master table into its records. In the baseline a CSV library reads every cell of the
/// same texts.
/// </summary>
internal class MasterDecoding : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.TimesBaseline(4);

    public override double Ours()
    {
        using var host = new HeadlessHost();

        // The start-up has read the configuration and the account before it comes to the tables.
        Cookies.GetInstance().IsNewUser();
        return Time(MasterTexts.Load);
    }

    public override double Baseline() => Time(() =>
    {
        foreach (string text in MasterTexts.ByPath.Values)
        {
            using var reader = CsvReader.FromText(text, new CsvReaderOptions { HasHeader = false });
            while (reader.Read()) _ = reader.Current.ToArray();
        }
    });

    protected virtual double Time(Action work) => Timing.Milliseconds(work);
}
