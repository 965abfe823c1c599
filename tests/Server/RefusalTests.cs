using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public class RefusalTests
{
    /// <summary>A refusal that another message carries, or none, leaves its client waiting.</summary>
    [Fact]
    public void EachRequestIsRefusedByItsOwnAnswer()
    {
        var names = MessageKind.All.Select(static kind => kind.Name).ToHashSet();
        foreach (var request in MessageKind.All.Where(kind => kind.Name.StartsWith("RQ_", StringComparison.Ordinal) && names.Contains("RS_" + kind.Name[3..])))
        {
            var answer = Refusal.Of(request.Make(), PACKET_RESULT.eServerError).GetType().Name;
            Assert.True(answer.StartsWith("rs_" + request.Type.Name[3..], StringComparison.OrdinalIgnoreCase),
                $"{request.Type.Name} is refused by {answer}: rs_{request.Type.Name[3..]} needs the number {request.Opcode + 1:X4}");
        }
    }
}
