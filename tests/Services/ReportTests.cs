/*
 * Checks the desktop Report against real files in a temporary folder, which is deleted after each
 * test. Begin is what starts a new report; disposing must leave everything sent in the file.
 */
using Desktop;
using Xunit;

namespace Tests.Services;

public sealed class ReportTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("report").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void EveryEventIsThereWhenTheProgramEnds()
    {
        // The block ends before the file is read, so disposing has to write out what is still
        // waiting.
        using (var report = new Report(_folder))
        {
            report.Begin();
            for (int i = 0; i < 500; i++)
                report.Send("service", "event", ("number", i));
        }
        // The first word of each line is cut off and the rest compared in order.
        var events = File.ReadLines(Path.Combine(_folder, "report.txt")).Select(line => line.Split(' ', 2)[1]);
        Assert.Equal(Enumerable.Range(0, 500).Select(i => "service: event number=" + i), events);
    }

    [Fact]
    public void StartsThatWereRefusedKeepTheReportOfACrash()
    {
        string crash = Path.Combine(_folder, "report.txt");
        File.WriteAllText(crash, "what happened");
        // Begin is not called, so neither sending nor disposing may touch the old file.
        for (int start = 0; start < 2; start++)
        {
            using var report = new Report(_folder);
            report.Send("service", "event");
        }
        Assert.Equal("what happened", File.ReadAllText(crash));
    }

    [Fact]
    public void AReportThatCannotBeWrittenHoldsNobodyUp()
    {
        using var report = new Report(Path.Combine(_folder, "missing"));
        report.Begin();
        for (int i = 0; i < 30_000; i++) // more than can wait
            report.Send("service", "event");
        Assert.False(File.Exists(report.Place));
    }
}
