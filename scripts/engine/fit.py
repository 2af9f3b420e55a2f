"""Fits the engine's network to the lessons that train.ts left in a folder: fit.py FOLDER WEIGHTS"""
import json
import sys
from pathlib import Path

import numpy as np
import torch
from torch import nn
from torch.nn import functional

# Outputs, width and stride of each sliding layer. The last one sees a little more than a second at a time.
SLIDING = [(48, 1, 1), (48, 3, 2), (48, 3, 1), (48, 3, 2), (48, 3, 1), (48, 3, 2), (48, 3, 1)]
SUMMING = 64
ROUNDS = 12
BATCH = 128
MOST_ROWS = 200
# How far each number of a picture is shaken, and how many of its columns are left out.
BLUR = 0.3
LEFT_OUT = 0.1
# Runs differ by a point or two on real sounds: judge each one before it ships.
SEED = 5


def read_lessons(folder):
    pictures, circumstances, answers = [], [], []
    for path in sorted(Path(folder).glob('lessons-*.json')):
        told = json.loads(path.read_text())
        rows = np.fromfile(path.with_suffix('.bytes'), np.int8).reshape(-1, told['columns'])
        pictures += np.split(rows, np.cumsum([lesson['rows'] for lesson in told['lessons']])[:-1])
        circumstances += [lesson['circumstances'] for lesson in told['lessons']]
        answers += [told['kinds'].index(lesson['kind']) for lesson in told['lessons']]
    return pictures, torch.tensor(circumstances), torch.tensor(answers), told


class Network(nn.Module):
    def __init__(self, columns, circumstances, kinds):
        super().__init__()
        inputs = [columns] + [outputs for outputs, _, _ in SLIDING]
        self.sliding = nn.ModuleList(
            nn.Conv2d(before, outputs, (1, width), (1, stride), (0, width // 2), bias=False)
            for before, (outputs, width, stride) in zip(inputs, SLIDING))
        self.norms = nn.ModuleList(nn.BatchNorm2d(outputs) for outputs, _, _ in SLIDING)
        self.summing = nn.ModuleList([nn.Linear(2 * inputs[-1] + circumstances, SUMMING), nn.Linear(SUMMING, kinds)])

    def forward(self, values, circumstances):
        values = values.unsqueeze(1).permute(0, 3, 1, 2)
        for layer, norm in zip(self.sliding, self.norms):
            values = norm(layer(values)).relu()
        values = values.squeeze(2)
        whole = functional.dropout(torch.cat([values.mean(2), values.amax(2)], 1), 0.15, self.training)
        return self.summing[1](self.summing[0](torch.cat([whole, circumstances], 1)).relu())


def batches(lengths, chance):
    """Lessons of about one length, each cut to the shortest among them, so that nothing needs padding."""
    order = np.argsort(np.minimum(lengths, MOST_ROWS) + chance.random(len(lengths)))
    return chance.permutation(order[chance.integers(BATCH):][:(len(order) // BATCH - 1) * BATCH].reshape(-1, BATCH))


def blurred(values, stock):
    """Sounds made by rule are cleaner than real ones: the network must not lean on any one fine detail."""
    count, _, columns = values.shape
    # Drawing new noise for each batch would take longer than learning from it.
    noise = stock[torch.randint(len(stock) - values.numel(), ()):][:values.numel()].view(values.shape)
    values = values + (values != 0) * BLUR * (noise + torch.randn(count, 1, columns) * 0.7)
    kept = torch.rand(count, 1, columns) > LEFT_OUT
    return values * kept


def fit(pictures, circumstances, answers, told):
    # The layers are too small for more threads to help.
    torch.set_num_threads(1)
    torch.manual_seed(SEED)
    chance = np.random.default_rng(SEED)
    noise = torch.randn(1 << 22)
    lengths = np.array([len(picture) for picture in pictures])
    network = Network(told['columns'], circumstances.shape[1], len(told['kinds'])).to(memory_format=torch.channels_last)
    optimiser = torch.optim.AdamW(network.parameters(), weight_decay=0.12)
    steps = ROUNDS * (len(pictures) // BATCH - 1)
    pace = torch.optim.lr_scheduler.OneCycleLR(optimiser, 0.005, total_steps=steps, pct_start=0.15)
    for number in range(ROUNDS):
        right = []
        for batch in batches(lengths, chance):
            rows = min(MOST_ROWS, lengths[batch].min())
            values = torch.from_numpy(np.stack([pictures[i][:rows] for i in batch])) / told['steps']
            scores = network(blurred(values, noise), circumstances[batch])
            optimiser.zero_grad()
            functional.cross_entropy(scores, answers[batch], label_smoothing=0.03).backward()
            optimiser.step()
            pace.step()
            right.append((scores.argmax(1) == answers[batch]).float().mean().item())
        # A batch holds lessons of one length; the last rounds learn with the means of all, as the engine has them.
        if number == int(ROUNDS * 0.6):
            network.norms.eval()
        print(f'round {number + 1}: {np.mean(right):.1%} right', flush=True)
    return network


def as_learned(weights, offsets):
    units = weights.abs().amax(1).clamp(min=1e-9) / 99
    short = lambda numbers: [float(f'{number:.4g}') for number in numbers.tolist()]
    whole = (weights / units[:, None]).round().int()
    return {'weights': whole.tolist(), 'units': short(units), 'offsets': short(offsets)}


def write(network, path):
    sliding = []
    for layer, norm, (_, width, stride) in zip(network.sliding, network.norms, SLIDING):
        gain = norm.weight / (norm.running_var + norm.eps).sqrt()
        weights = layer.weight.squeeze(2).transpose(1, 2).flatten(1) * gain[:, None]
        sliding.append({'width': width, 'stride': stride, **as_learned(weights, norm.bias - norm.running_mean * gain)})
    summing = [as_learned(layer.weight, layer.bias) for layer in network.summing]
    Path(path).write_text(json.dumps({'sliding': sliding, 'summing': summing}, separators=(',', ':')) + '\n')


if __name__ == '__main__':
    lessons = read_lessons(sys.argv[1])
    print(len(lessons[0]), 'lessons:', dict(zip(lessons[3]['kinds'], lessons[2].bincount().tolist())))
    write(fit(*lessons), sys.argv[2])
