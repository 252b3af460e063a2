using System.Text;
using Yorunami.Protocol;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>The size of the bundle with the master tables. The baseline is the size of these tables as plain texts.</summary>
internal sealed class MasterBundleSize : Benchmark
{
    public override string Unit => "kB";
    public override Limit Limit => Limit.Absolute(2000);
    public override int Rounds => 1;

    public override double Ours() => new FileInfo(PackedTable.ServedBundle(TestServer.PackedContent)).Length / 1000.0;

    public override double Baseline() => MasterTexts.ByPath.Values.Sum(Encoding.UTF8.GetByteCount) / 1000.0;
}
