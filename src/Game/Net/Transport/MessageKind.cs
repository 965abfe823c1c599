using System.Reflection.Emit;

namespace Hourgate.Game;

/// <summary>What there is to know of all messages of one class.</summary>
public abstract class MessageKind
{
    // PERF: every message that comes or goes looks here, so the place is the opcode.
    static readonly MessageKind?[] known = new MessageKind?[ushort.MaxValue + 1];

    static MessageKind()
    {
        foreach (var type in typeof(XProtocol).Assembly.GetTypes())
        {
            if (type.IsAbstract || !type.IsSubclassOf(typeof(XProtocol))) continue;
            var message = Activator.CreateInstance(type)!;
            var kind = (MessageKind)Activator.CreateInstance(typeof(MessageKind<>).MakeGenericType(type), message)!;
            if (known[kind.Opcode] is { } other) throw new InvalidOperationException($"{kind.Name} and {other.Name} have the same opcode");
            known[kind.Opcode] = kind;
        }
        All = [.. known.OfType<MessageKind>()];
    }

    Action<XProtocol, MDPacket>? sync;
    Func<XProtocol>? make;

    protected MessageKind(XProtocol message) => (Type, Opcode, Name) = (message.GetType(), message.ProtocolID, message.GetType().Name.ToUpperInvariant());

    public Type Type { get; }
    public ushort Opcode { get; }
    public string Name { get; }

    /// <summary>Whether only the server says it.</summary>
    public bool IsFromServer => Name.StartsWith("RS_", StringComparison.Ordinal);

    /// <summary>In the order of their opcodes.</summary>
    public static IReadOnlyList<MessageKind> All { get; }

    /// <summary>The kind with an opcode; none if there is no such message.</summary>
    public static MessageKind? Find(ushort opcode) => known[opcode];

    public static MessageKind Of(XProtocol message) => known[message.ProtocolID]!;

    /// <summary>An empty message.</summary>
    public XProtocol Make() => (make ??= CompileMake())();

    /// <summary>Tells those who listen to this kind of message.</summary>
    public abstract void Raise(NetworkEvent hub, XProtocol message);

    /// <summary>Writes the fields into a frame, or fills them from it.</summary>
    public void Sync(XProtocol message, MDPacket packet) => (sync ??= CompileSync())(message, packet);

    // PERF: reflection takes many times as long. Only messages that are used are compiled.
    Func<XProtocol> CompileMake()
    {
        var method = new DynamicMethod($"Make {Name}", typeof(XProtocol), [], typeof(MessageKind).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Newobj, Type.GetConstructor([])!);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Func<XProtocol>>();
    }

    Action<XProtocol, MDPacket> CompileSync()
    {
        var method = new DynamicMethod($"Sync {Name}", null, [typeof(XProtocol), typeof(MDPacket)], typeof(MessageKind).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in Declared.Fields(Type))
        {
            var fieldSync = MDPacket.SyncOf(field.FieldType);
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(fieldSync.GetParameters()[0].ParameterType.IsByRef ? OpCodes.Ldflda : OpCodes.Ldfld, field);
            code.Emit(OpCodes.Call, fieldSync);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<XProtocol, MDPacket>>();
    }
}

sealed class MessageKind<T>(T message) : MessageKind(message) where T : XProtocol
{
    public override void Raise(NetworkEvent hub, XProtocol message) => hub.Call((T)message);
}
