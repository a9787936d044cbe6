using Newtonsoft.Json;
using Worbix.TrackingSchema;
using Worbix.Wire;

if (args is not [var path])
{
    Console.Error.WriteLine("Give the file that describes the tracked events. It is made when there is none.");
    return 1;
}

var config = File.Exists(path) ? Json.Read<TrackingConfig>(File.ReadAllText(path))! : new TrackingConfig();
config.SetStandardEvents();
foreach (var described in Catalogue.AddNewEvents(config))
{
    Console.WriteLine($"{described.EventName}: new");
}
File.WriteAllText(path, JsonConvert.SerializeObject(config, Formatting.Indented));

var contradictions = Catalogue.Compare(config).ToList();
contradictions.ForEach(Console.Error.WriteLine);
return contradictions.Count == 0 ? 0 : 1;
